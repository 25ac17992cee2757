namespace Gildbrook.Classic.Lobby;

/// <summary>What the board can do though no level asks for it, shown around one slot by the cheats.</summary>
internal static class SeldomSeen
{
    /// <summary>The specials that touch the one here merge into it.</summary>
    public static void MergeSpecials(TileSlot slot) => GameManager.Instance.executeLogic(LOGIC_SEQUENCE.SPECIAL_BLOCK, new ObserverData(slot), needDelay: false);

    /// <summary>The block's whole colour goes at once.</summary>
    public static void BlastColour(TileSlot slot)
    {
        var blast = (BlockUFOGeneral)BlockFactory.Instance.GetBlock(GameDefine.UFO_General);
        blast.SetMatchingCode(slot.Matching_code);
        slot.DestroyBlock();
        slot.AddBlock(blast);
        blast.Run();
        Settle();
    }

    /// <summary>A piece of wood leaves for its goal.</summary>
    public static void FlyWood(TileSlot slot)
    {
        slot.DestroyBlock();
        slot.AddBlock(BlockFactory.Instance.GetBlock("ot1"));
        Block wood = slot.getBlock()!;
        wood.CollectGoal(isDisplayUpdateRightNow: false);
        wood.MoveToGoalIcon(slot);
        slot.DestroyBlock();
        Settle();
    }

    /// <summary>Paint runs in from the sides that are open.</summary>
    public static void RunPaint(TileSlot slot)
    {
        slot.AddSplashTile();
        if (slot.ConnectedTile is TileSplash splash)
            TileSplashEffectControl.Play(TileSplashEffectControl.FindType(slot), splash);
    }

    /// <summary>The second special jumps onto the first.</summary>
    public static void JumpTogether(TileSlot slot, TileSlot beside)
    {
        if (slot.getBlock() is not SpecialBlock selected || beside.getBlock() is not SpecialBlock other)
            return;

        GameManager.Instance.getController<TurnCompleteController>().IS_TURN_COMPLETE = false;
        MixBlockSpawner.MergeToSpecialBlock(
            selected, other,
            () => GameManager.Instance.executeLogic(LOGIC_SEQUENCE.MIX_BLOCK_MAKE, new ObserverData(selected, other), needDelay: false));
    }

    private static void Settle()
    {
        GameManager.Instance.getController<TurnCompleteController>().IS_TURN_COMPLETE = false;
        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false);
    }
}
