namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>A flamingo. It falls with the blocks, can't be destroyed, and is collected when it lands on water.</summary>
public sealed class BlockFlamingo : Block
{
    private const float SinkLock = 1;

    public override bool CanBoomerangTarget => BlockCover is not null || base.CanBoomerangTarget;

    public override void OnDamageBy(Block? attacker)
    {
        if (ConnectedSlot is null || currentState != BLOCK_STATE.IDLE)
            return;

        if (attacker?.code == GameDefine.BOOMERANG)
            WasBooTargeted = false;
        CheckBlockCoverOnDamage(attacker);
    }

    public override void OnDamageByItem() => CheckBlockCoverOnDamage(null);

    public override bool DoDropEndPerform()
    {
        if (ConnectedSlot is not { ConnectedTile.code: GameDefine.TILE_WATER } slot)
            return BlockCover is { } cover && cover.DoDropEndPerform();

        if (IngameDataStorage.Instance.IsGoalBlock(code))
            Sink(slot);
        return true;
    }

    private void Sink(TileSlot slot)
    {
        CollectGoal(isDisplayUpdateRightNow: false);
        App.Sound.Play(SoundNames.SFX_COLLECT_FLAMINGO);
        string goal = specData.goal_code;
        Hold hold = GameManager.Instance.getController<LevelResultChecker>().AddCollectingEffect(goal);
        EffectFactory.Instance.Show(
            "FX_Bringdown", BlockBoard.Instance.Object, Object.LocalPlace, "Bringdown01",
            () =>
            {
                App.Current.Sound.Play(SoundNames.SFX_COLLECT_FLAMINGO2);
                GoalFlight.Start(slot, "FX_Bringdown", "Bringdown02", goal, hold);
            });
        slot.LockByTime(SinkLock);
        Leave(slot);
    }
}
