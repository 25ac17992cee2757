namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>Falls with the blocks, can't be harmed, and is collected where it lands on water.</summary>
public sealed class BlockFlamingo : Block
{
    private const float SinkLock = 1;
    private const float SecondsPerCell = 0.1f;
    private const float Bow = 2;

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
            return false;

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
        EffectFactory.Instance.Show("FX_Bringdown", BlockBoard.Instance.Object, Object.LocalPlace, "Bringdown01", () => Fly(slot.Place, goal, hold));
        slot.LockByTime(SinkLock);
        slot.DestroyBlock();
    }

    private static void Fly(Vector2 from, string goal, Hold hold)
    {
        BlockBoard board = BlockBoard.Instance;
        Vector2 target = GoalTargets.Find(goal);
        Effector effect = EffectFactory.Instance.GetEffectByName("FX_Bringdown", board.Object);
        effect.Object.LocalPosition = new Vector3(from, 0);
        effect.Play("Bringdown02");
        effect.ChangeLayer(BoardLayer.Effect4, 0);
        float seconds = Math.Max(SecondsPerCell * Vector2.Distance(from, target), SecondsPerCell);
        effect.Object.PlayBezier(target, Bow, seconds);
        board.After(seconds, () =>
        {
            EffectFactory.Instance.ReturnEffect(effect);
            GoalFlight.Land(goal, hold);
        });
    }
}
