namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>A cherry below a pudding. It is collected when the pudding is gone.</summary>
public sealed class BlockCherry : BlockObstacle
{
    public override void OnDamageBy(Block? attacker) => CheckBlockCoverOnDamage(attacker);

    public override void OnDamageByItem() => CheckBlockCoverOnDamage(null);

    /// <summary>Called when the pudding is gone. Collects the cherry.</summary>
    public void Die()
    {
        if (ConnectedSlot is not { } slot)
            return;

        if (IngameDataStorage.Instance.IsGoalBlock(code))
        {
            CollectGoal(isDisplayUpdateRightNow: false);
            App.Sound.Play(SoundNames.SFX_PUDDING_CHERRY);
            string picture = code;
            Hold hold = GameManager.Instance.getController<LevelResultChecker>().AddCollectingEffect(specData.goal_code);
            string goal = specData.goal_code;
            EffectFactory.Instance.Show("FX_PlumeriaCollect", slot.Object, trigger: "PlumeriaCollect1", onEnd: () =>
            {
                GoalFlight.Start(slot, picture, goal);
                hold.Release();
            });
        }

        slot.DestroyBlock();
    }
}
