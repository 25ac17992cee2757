namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>A rocket. It clears its column or its row, in both directions at once.</summary>
public sealed class BlockRocket : LandingSpecial
{
    private const float LaunchSeconds = 0.05f;

    public BLOCK_ROCKET_DIRECTION Direction { get; private set; }

    protected override string EffectLetter => "R";

    protected override string LandingSound => SoundNames.SFX_ROCKET_ATTACHED;

    protected override float LandSeconds => 0.5f;

    /// <summary>The rocket moves a little along its direction.</summary>
    protected override IdleMotion Idle =>
        new(1.7f, Direction == BLOCK_ROCKET_DIRECTION.COL ? new Vector2(-0.03f, 0.07f) : new Vector2(0.07f, -0.03f));

    protected override string LandingTrigger => $"Block_R{(int)Direction}_{Matching_Code}b";

    public override void SetMatchingCode(string colour)
    {
        base.SetMatchingCode(colour);
        ShowDirection();
    }

    public void SetDirection(BLOCK_ROCKET_DIRECTION direction)
    {
        Direction = direction;
        ShowDirection();
        PlayIdleAnimation();
    }

    /// <summary>
    /// Reads direction and colour from a level code. "R0" clears a column, "R1" a row, and "Rr" has a random direction.
    /// </summary>
    public override void ReadCode(string levelCode)
    {
        SetDirection(levelCode[1] switch
        {
            'r' => (BLOCK_ROCKET_DIRECTION)App.RulesRandom.Next(2),
            '1' => BLOCK_ROCKET_DIRECTION.ROW,
            _ => BLOCK_ROCKET_DIRECTION.COL,
        });
        base.ReadCode(levelCode);
    }

    /// <summary>A rocket damages obstacles beside its line in this way, but not those in the line.</summary>
    public override bool PressesTowards(bool inRow) => inRow == (Direction == BLOCK_ROCKET_DIRECTION.COL);

    public override void Run(int col, int row)
    {
        if (currentState is not (BLOCK_STATE.IDLE or BLOCK_STATE.SUPER))
            return;

        base.Run(col, row);
        LeaveSlot();
        Retire(Launch(new SlotPlace(col, row)));
        MapDataManager.Instance.getTileSlot(col, row)?.LockByTime(GameDefine.ROCKET_LOCK_TIME);
    }

    public override void OnCreateAttack() => Launch(new SlotPlace(col, row));

    private void ShowDirection() => SetIcon($"R{(int)Direction}_{Matching_Code}");

    /// <summary>Hits the cells on both sides, one after another. Returns the seconds until the last hit.</summary>
    private float Launch(SlotPlace from)
    {
        App.Sound.Play(SoundNames.SFX_ROCKET);
        BlockBoard.Instance.Shaker.Shake(ShakeType.ROCKET_LR);
        Hold hold = DropController.Instance.AddDropLockObject(this);
        string trigger = $"Block_RAction{(int)Direction}_{Matching_Code}";
        BlockBoard board = BlockBoard.Instance;
        board.After(
            LaunchSeconds,
            () => EffectFactory.Instance.Show("FX_Block_RAction", board.Object, new Vector2(from.Column, from.Row), trigger, hold.Release));
        return Direction == BLOCK_ROCKET_DIRECTION.COL
            ? Math.Max(LineStrike.Run(this, from, 0, -1), LineStrike.Run(this, from, 0, 1))
            : Math.Max(LineStrike.Run(this, from, 1, 0), LineStrike.Run(this, from, -1, 0));
    }
}
