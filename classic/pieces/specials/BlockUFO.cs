namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>Takes every block of its colour off the board. Neither matches nor hits set it off, only a swap does.</summary>
public sealed class BlockUFO : LandingSpecial
{
    private const float ForcedLock = 0.5f;
    private const float FinishSeconds = 0.36f;

    protected override string EffectLetter => "W";

    protected override string LandingSound => SoundNames.SFX_WILD_ATTACHED;

    protected override float LandSeconds => 0.2f;

    protected override IdleMotion Idle => new(2.2f, Rise: 0.04f);

    public override void SetIcon(string spriteName) => base.SetIcon(GameDefine.UFO);

    public override void OnMatching(bool useEffect)
    {
    }

    public override void OnDamageBy(Block? attacker) => CheckBlockCoverOnDamage(attacker);

    public override void Run(int col, int row)
    {
        if (currentState == BLOCK_STATE.ON_ATTACK)
            return;

        base.Run(col, row);
        Hunt(() => BlockFactory.Instance.ReturnBlock(this));
    }

    public override void OnCreateAttack()
    {
        IsWorkingOnCreateAttack = true;
        Hunt(() =>
        {
            IsWorkingOnCreateAttack = false;
            ShowPlaceEffect($"Block_Wc_{Matching_Code}");
        });
    }

    /// <summary>Its place is shown only when the first hunt is over.</summary>
    public override void PlayPlaceReadyEffect()
    {
        HoldPlace();
        if (!IsWorkingOnCreateAttack)
            ShowPlaceEffect($"Block_Wc_{Matching_Code}");
    }

    /// <summary>Another special needs its slot: it hunts any colour from there.</summary>
    public override void GiveWayTo(SpecialBlock special) => GoOffAbove();

    protected override void GoOffAbove()
    {
        Cell?.LockByTime(ForcedLock);
        SetMatchingCode(BlockFactory.Instance.GetGeneralBlockCodeByPercent());
        int column = col;
        int line = row;
        LeaveSlot();
        Run(column, line);
    }

    private void Hunt(Action onEnd)
    {
        if (Cell is not { } from)
        {
            onEnd();
            return;
        }

        string colour = Matching_Code;
        bool paints = MapDataManager.Instance.IsSplashTile(from);
        List<(Block Block, int Life)> targets = [.. Colours.Find(colour, static block => block.IsMatchingBlock).Select(static block => (block, block.Life))];
        Hold hold = DropController.Instance.AddDropLockObject(this);
        var hunt = new ColourHunt(from);
        hunt.Start([.. targets.Select(static target => target.Block)], static block => block, () =>
        {
            foreach ((Block block, int life) in targets)
            {
                if (block.Life != life || block.ConnectedSlot is not { } slot)
                    continue;

                slot.OnDamageBy(this);
                if (paints)
                    slot.AddSplashTile();
            }

            if (!IsWorkingOnCreateAttack)
                LeaveSlot();
            BlockBoard.Instance.After(targets.Count == 0 ? 0 : FinishSeconds, () =>
            {
                hunt.Finish();
                onEnd();
                hold.Release();
            });
        });
    }
}
