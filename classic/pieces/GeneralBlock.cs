using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Classic.Pieces;

/// <summary>
/// The coloured piece that players swap and match. During the limited-time event, blocks of one colour count as its
/// tickets.
/// </summary>
public sealed class GeneralBlock : Block
{
    private const float BreakLock = 0.05f;
    private const string TicketCode = "b5";
    private const float PreviewScale = 0.5f;

    /// <summary>Offset of the small picture from the middle of the block, in cells.</summary>
    private static readonly Vector2 _previewPlace = new(0.27f, -0.25f);

    private Effector? _ticket;
    private BoardSprite? _preview;

    private bool IsTicket => code == TicketCode && PeriodEpisodeSystem.IsOnPeriodeEpisode();

    public override void SetIcon(string spriteName) => base.SetIcon(IsTicket ? "Valentain_b" : spriteName);

    /// <summary>Shows a ticket badge on the block until the block is removed.</summary>
    public void AddTicket()
    {
        _ticket ??= EffectFactory.Instance.GetEffectByName("TicketBadge", Object);
        _ticket.Play("TicketCreate");
    }

    /// <summary>Shows a small picture of a special in the corner of the block. An empty name hides it.</summary>
    public override void ChangePreviewIcon(string special)
    {
        if (_preview is null && special.Length > 0)
            Object.Add(new SceneObject("Preview") { (_preview = new BoardSprite()) }.Place(_previewPlace, PreviewScale));
        _preview?.PictureName = special switch
        {
            GameDefine.ROCKET => $"R0_{code}",
            GameDefine.TNT => $"T_{code}",
            _ => special,
        };
    }

    public override void OnReturnToPool()
    {
        ChangePreviewIcon("");
        base.OnReturnToPool();
        EffectFactory.Instance.ReturnEffect(ref _ticket);
    }

    public override void OnMatching(bool useEffect)
    {
        if (CheckBlockCoverOnMatching())
            return;

        ChangeState(BLOCK_STATE.ON_DAMAGE);
        if (useEffect)
            PlayBreakEffect();
        else
            JuseBreakNoEffect();
    }

    public override void OnDamageBy(Block? attacker)
    {
        if (ConnectedSlot is null || currentState != BLOCK_STATE.IDLE)
            return;

        if (attacker?.code == GameDefine.BOOMERANG)
            WasBooTargeted = false;
        if (CheckBlockCoverOnDamage(attacker))
            return;

        base.OnDamageBy(attacker);
        if (attacker is SpecialBlock special)
            OnAttackWindPress(special);
        PlayBreakEffect();
    }

    public override void OnDamageByItem()
    {
        if (!CheckBlockCoverOnDamage(null))
            PlayBreakEffect();
    }

    private void PlayBreakEffect()
    {
        TileSlot slot = ConnectedSlot!;
        CheckGoalBlock(slot);
        App.Sound.Play(SoundNames.SFX_MATCH);
        if (specData.dicBreaakEffect.TryGetValue(Matching_Code, out string? effect))
            EffectFactory.Instance.Show(effect, BlockBoard.Instance.Object, Object.LocalPlace);
        slot.LockByTime(BreakLock);
        slot.DestroyBlock();
    }

    private void JuseBreakNoEffect()
    {
        TileSlot slot = ConnectedSlot!;
        CheckGoalBlock(slot);
        slot.DestroyBlock();
    }

    private void CheckGoalBlock(TileSlot slot)
    {
        if (IsTicket)
            IngameDataStorage.Instance.ticketCount.Value++;
        if (!IngameDataStorage.Instance.IsGoalBlock(code))
            return;

        CollectGoal(isDisplayUpdateRightNow: false);
        MoveToGoalIcon(slot);
    }

    /// <summary>
    /// Called when a special has broken this block. Also damages the obstacles beside it, if their
    /// <see cref="BlockSpec.ISWindPressure1"/> is set. A rocket only damages those beside its line.
    /// </summary>
    private void OnAttackWindPress(SpecialBlock special)
    {
        foreach (TileSlot slot in MapDataManager.Instance.getTileSlot4Dir(ConnectedSlot!))
        {
            if (special.PressesTowards(slot.col != col))
                slot.getBlock()?.OnDamageByWindPress(special);
        }
    }
}
