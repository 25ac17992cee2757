namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>A boomerang. It chooses the most useful target on the board, flies there and hits it.</summary>
public sealed class BlockBoomerang : LandingSpecial
{
    private const float FlightSeconds = 0.7f;
    private const float Bow = 1;
    private const float HitLock = 0.2f;

    protected override string EffectLetter => "B";

    protected override string LandingSound => SoundNames.SFX_BOOMERANG_ATTACHED;

    protected override float LandSeconds => 0.516f;

    protected override IdleMotion Idle => new(2.4f, Degrees: 7);

    /// <summary>Code of the goal that counts boomerangs of this colour.</summary>
    private string GoalCode => $"{specData.code}_{Matching_Code}";

    public override void SetMatchingCode(string colour)
    {
        base.SetMatchingCode(colour);
        SetIcon($"B_{colour}");
    }

    public override void Run()
    {
        if (ConnectedSlot is not { } slot || BlockCover is not null || currentState is not (BLOCK_STATE.IDLE or BLOCK_STATE.SUPER))
            return;

        Collecting(slot);
        App.Sound.Play(SoundNames.SFX_BOOMERANG);
        Run(slot.col, slot.row);
    }

    /// <summary>Throws an additional boomerang. This one gets its slot when the board is at rest.</summary>
    public override void OnCreateAttack() => Throw(Matching_Code, col, row);

    /// <summary>Creates a boomerang and throws it from the given cell.</summary>
    public static void Throw(string colour, int col, int row)
    {
        var thrown = (BlockBoomerang)BlockFactory.Instance.GetBlock(GameDefine.BOOMERANG);
        thrown.SetMatchingCode(colour);
        thrown.Run(col, row);
    }

    public override void Run(int col, int row)
    {
        if (currentState is not (BLOCK_STATE.IDLE or BLOCK_STATE.SUPER))
            return;

        base.Run(col, row);
        TileSlot from = MapDataManager.Instance.getTileSlot(col, row)!;
        LeaveSlot();
        Hold hold = DropController.Instance.AddDropLockObject(this);
        // Waits for one tick, so that the blocks of the match are gone when the target is chosen.
        BlockBoard.Instance.After(0, () =>
        {
            if (new BoomerangTargets(from).Find() is { } target)
                Fly(from, target);
            else
                Retire(0);
            hold.Release();
        });
    }

    private void Fly(TileSlot from, TileSlot target)
    {
        Block? targetBlock = target.getBlock();
        int targetLife = targetBlock?.Life ?? 0;
        if (targetBlock is not null)
            targetBlock.WasBooTargeted = true;

        BlockBoard board = BlockBoard.Instance;
        Effector effect = EffectFactory.Instance.Show("FX_Block_BAction", board.Object, from.Place, $"Block_BAction_{Matching_Code}");
        // A block that was stopped while falling may still be above its slot.
        effect.Object.PlayBezier(targetBlock?.Object.LocalPlace ?? target.Place, Bow, FlightSeconds);
        Hold hold = DropController.Instance.AddDropLockObject(this);
        board.After(FlightSeconds, () =>
        {
            target.LockByTime(HitLock);
            Hit(target, MapDataManager.Instance.IsSplashTile(from));
            if (targetBlock?.Life == targetLife)
                targetBlock.WasBooTargeted = false;
            BlockFactory.Instance.ReturnBlock(this);
            hold.Release();
        });
    }

    private void Collecting(TileSlot from)
    {
        IngameDataStorage store = IngameDataStorage.Instance;
        if (!store.IsGoalBlock(GoalCode))
            return;

        store.CollectGoal(GoalCode, isDisplayUpdateRightNow: false);
        GoalFlight.Start(from, Icon.PictureName, GoalCode);
    }
}
