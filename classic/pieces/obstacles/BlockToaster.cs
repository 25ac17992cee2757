namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>A toaster. It throws out a piece of toast at each hit and is never destroyed.</summary>
public sealed class BlockToaster : BlockObstacle, IMatchingAroundObs
{
    private const float PopSeconds = 0.17f;

    private int _hits;

    public void OnMatchingAround()
    {
        if (ConnectedSlot is not { } slot)
            return;

        App.Sound.Play(SoundNames.SFX_TOASTER);
        HideIcon();
        int hit = ++_hits;
        EffectFactory.Instance.Show("FX_CushionA", slot.Object, onEnd: InThisLife(() =>
        {
            if (_hits == hit)
                ShowIcon();
        }));
        SendToast(slot);
    }

    public override void OnDamageBy(Block? attacker) => OnMatchingAround();

    public override void OnDamageByItem() => OnMatchingAround();

    /// <summary>Counts a piece of toast at once. The level's result isn't shown before the toast has flown to its goal.</summary>
    private void SendToast(TileSlot slot)
    {
        string goal = specData.goal_code;
        if (!IngameDataStorage.Instance.IsGoalBlock(goal))
            return;

        IngameDataStorage.Instance.CollectGoal(goal, isDisplayUpdateRightNow: false);
        Hold hold = GameManager.Instance.getController<LevelResultChecker>().AddCollectingEffect(goal);
        BlockBoard board = BlockBoard.Instance;
        board.After(
            PopSeconds,
            () => EffectFactory.Instance.Show(
                "FX_CushionB", slot.Object, onEnd: () => GoalFlight.Start(slot, "FX_CushionC", "", goal, hold)));
    }
}
