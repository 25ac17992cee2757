namespace Gildbrook.Classic.Lobby;

/// <summary>Features of the board that no level uses. The cheats show them around one slot.</summary>
internal static class SeldomSeen
{
    /// <summary>Merges the specials that touch the special in this slot into it.</summary>
    public static void MergeSpecials(TileSlot slot) =>
        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.SPECIAL_BLOCK, new ObserverData(slot), needDelay: false);

    /// <summary>Hits all blocks that have the colour of the block in this slot.</summary>
    public static void BlastColour(TileSlot slot)
    {
        var blast = (BlockUFOGeneral)BlockFactory.Instance.GetBlock(GameDefine.UFO_General);
        blast.SetMatchingCode(slot.Matching_code);
        slot.DestroyBlock();
        slot.AddBlock(blast);
        blast.Run();
        Settle();
    }

    /// <summary>Lets a piece of wood fly from this slot to its goal.</summary>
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

    /// <summary>Paints the slot. The paint runs in from the sides.</summary>
    public static void RunPaint(TileSlot slot)
    {
        slot.AddSplashTile();
        if (slot.ConnectedTile is TileSplash splash)
            TileSplashEffectControl.Play(TileSplashEffectControl.FindType(slot), splash);
    }

    /// <summary>Merges two specials: the second jumps onto the first.</summary>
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
