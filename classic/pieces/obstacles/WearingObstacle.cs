namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>
/// An obstacle that stands in a slot like a block and loses a hit point at each hit. If it has a cover, the cover takes
/// the hits instead.
/// </summary>
public abstract class WearingObstacle : BlockObstacle, IHPBlock, IMatchingAroundObs
{
    private const float GoalDelay = 0.5f;

    private int _hp = 1;

    public void SetHP(int hp)
    {
        _hp = hp;
        ShowHits();
    }

    public int GetHP() => _hp;

    /// <summary>Returns true when a cover protects the obstacle from the hit. A rope protects it without being damaged.</summary>
    public override bool CheckBlockCoverOnMatching()
    {
        switch (BlockCover)
        {
            case BlockRope:
                return true;
            case IMatchingAroundObs cover:
                cover.OnMatchingAround();
                return true;
            default:
                return false;
        }
    }

    public virtual void OnMatchingAround()
    {
        if (!CheckBlockCoverOnMatching())
            Wear();
    }

    public override void OnDamageBy(Block? attacker) => OnMatchingAround();

    public override void OnDamageByItem() => OnMatchingAround();

    /// <summary>Takes one hit point, even if there is a cover.</summary>
    protected void Wear()
    {
        if (_hp <= 0 || ConnectedSlot is not { } slot)
            return;

        ShowDamage(slot, _hp);
        _hp--;
        if (_hp > 0)
            ShowHits();
        else
            Break(slot);
    }

    protected abstract void ShowHits();

    /// <param name="hp">Hit points before the hit.</param>
    protected abstract void ShowDamage(TileSlot slot, int hp);

    /// <summary>Called at the last hit. Must remove the obstacle from its slot.</summary>
    protected abstract void Break(TileSlot slot);

    /// <summary>
    /// Counts the piece half a second after it has left its slot, if the level asks for it. The board isn't at rest
    /// before that.
    /// </summary>
    protected void CollectLater(TileSlot slot, string picture, float secondsPerCell, float bendAt = 0)
    {
        string goal = specData.goal_code;
        if (!IngameDataStorage.Instance.IsGoalBlock(goal))
            return;

        Hold hold = DropController.Instance.AddDropLockObject(this);
        BlockBoard.Instance.After(GoalDelay, () =>
        {
            IngameDataStorage.Instance.CollectGoal(goal, isDisplayUpdateRightNow: false);
            GoalFlight.Start(slot, picture, goal, secondsPerCell, bendAt: bendAt);
            hold.Release();
        });
    }
}
