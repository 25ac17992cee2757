namespace Gildbrook.Classic.Turns;

/// <summary>
/// Completes a match. The blocks of a larger match merge into a special. A special made by the player's swap attacks at
/// once and gets its slot when the board is at rest. One made by falling blocks gets its slot immediately.
/// </summary>
public sealed class SpecialBlockSpawner : Component, IController, IFlowController
{
    private const float MergeLock = 0.25f;
    private const float MergeSeconds = 0.1f;

    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.SPECIAL_BLOCK_MAKE;

    public void execute(ObserverData data)
    {
        SpecialBlockMakeData match = data.getParams<SpecialBlockMakeData>(0);
        if (MakeSpecial(match) is { } special)
            PlayMergeTween(match, special);
        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.DROP, default, needDelay: false);
    }

    /// <summary>Creates the special that belongs to the match's shape. Returns null when the shape makes none.</summary>
    private static SpecialBlock? MakeSpecial(in SpecialBlockMakeData match)
    {
        SpecialBlock? special = match.match_type switch
        {
            MATCHING_TYPE.M_5_BY_1 or MATCHING_TYPE.M_1_BY_5 => Make(GameDefine.UFO),
            MATCHING_TYPE.M_3_BY_3 => Make(GameDefine.TNT),
            MATCHING_TYPE.M_4_BY_1 => MakeRocket(BLOCK_ROCKET_DIRECTION.COL),
            MATCHING_TYPE.M_1_BY_4 => MakeRocket(BLOCK_ROCKET_DIRECTION.ROW),
            MATCHING_TYPE.M_2_BY_2 => Make(GameDefine.BOOMERANG),
            _ => null,
        };
        if (special is null)
            return null;

        special.SetMatchingCode(match.matchingCode);
        special.Object.Hide();
        if (!match.isCombo)
        {
            special.WaitAbove(match.keySlot);
            special.OnCreateAttack();
        }

        return special;
    }

    private static SpecialBlock Make(string code) => (SpecialBlock)BlockFactory.Instance.GetBlock(code);

    private static BlockRocket MakeRocket(BLOCK_ROCKET_DIRECTION direction)
    {
        var rocket = (BlockRocket)Make(GameDefine.ROCKET);
        rocket.SetDirection(direction);
        return rocket;
    }

    /// <summary>Clears the matched slots and lets the ordinary blocks fly to the slot where the special appears.</summary>
    private static void PlayMergeTween(SpecialBlockMakeData match, SpecialBlock special)
    {
        App.Current.Sound.Play(SoundNames.SFX_SPECIAL_BLOCK_CREATION);
        float seconds = 0;
        foreach (TileSlot slot in match.matchingSlots)
        {
            slot.LockByTime(MergeLock);
            string? picture = slot.getBlock() is GeneralBlock { BlockCover: null } block ? block.Icon.PictureName : null;
            slot.OnMatching(useEffect: false);
            if (picture is null)
                continue;

            MergeFlight.Start(slot, match.keySlot, picture, delay: MergeSeconds, MergeSeconds);
            seconds = 2 * MergeSeconds;
        }

        Hold hold = DropController.Instance.AddDropLockObject(special);
        TileSlot key = match.keySlot;
        bool isCombo = match.isCombo;
        BlockBoard.Instance.After(seconds, () =>
        {
            if (isCombo)
                special.TakeSlot(key);
            else
                DropController.Instance.AddPlaceReadySpecialBlock(special);
            hold.Release();
        });
    }
}
