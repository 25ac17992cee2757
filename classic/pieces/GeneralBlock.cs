namespace Gildbrook.Classic.Pieces;

/// <summary>The coloured piece that players swap and match.</summary>
public sealed class GeneralBlock : Block
{
    private const float BreakLock = 0.05f;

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
        if (!IngameDataStorage.Instance.IsGoalBlock(code))
            return;

        CollectGoal(isDisplayUpdateRightNow: false);
        MoveToGoalIcon(slot);
    }

    /// <summary>What a special breaks presses on its neighbours; beside a rocket's way only those across it.</summary>
    private void OnAttackWindPress(SpecialBlock special)
    {
        foreach (TileSlot slot in MapDataManager.Instance.getTileSlot4Dir(ConnectedSlot!))
        {
            if (special.PressesTowards(slot.col != col))
                slot.getBlock()?.OnDamageByWindPress(special);
        }
    }
}
