namespace Gildbrook.Classic.Pieces.Obstacles;

/// <summary>Stands in a block's place and wears down hit by hit, unless its cover takes the hit.</summary>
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

    /// <summary>A rope shelters whatever it is tied around, and stays.</summary>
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

    /// <summary>One hit, past any cover.</summary>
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

    /// <param name="hp">Before the hit.</param>
    protected abstract void ShowDamage(TileSlot slot, int hp);

    /// <summary>The last hit: it leaves its slot.</summary>
    protected abstract void Break(TileSlot slot);

    /// <summary>Counts the piece when it is a goal, half a second after it left. The board doesn't come to rest before.</summary>
    protected void CollectLater(TileSlot slot, string picture, float secondsPerCell)
    {
        string goal = specData.goal_code;
        if (!IngameDataStorage.Instance.IsGoalBlock(goal))
            return;

        Hold hold = DropController.Instance.AddDropLockObject(this);
        BlockBoard.Instance.After(GoalDelay, () =>
        {
            IngameDataStorage.Instance.CollectGoal(goal, isDisplayUpdateRightNow: false);
            GoalFlight.Start(slot, picture, goal, secondsPerCell);
            hold.Release();
        });
    }
}
