namespace Gildbrook.Classic.Turns;

/// <summary>Merges all specials of a connected group. The best two of them then act as a pair.</summary>
public sealed class SpecialBlockTrigger : Component, IController, IFlowController
{
    private const float ReadySeconds = 0.5f;
    private const float FlySeconds = 0.2f;

    /// <summary>Pairs of specials, best first. The first pair that the group contains is used.</summary>
    private static readonly (string First, string Second)[] _pairs =
    [
        (GameDefine.UFO, GameDefine.UFO),
        (GameDefine.UFO, GameDefine.TNT),
        (GameDefine.UFO, GameDefine.ROCKET),
        (GameDefine.TNT, GameDefine.TNT),
        (GameDefine.ROCKET, GameDefine.TNT),
        (GameDefine.ROCKET, GameDefine.ROCKET),
    ];

    public LOGIC_SEQUENCE logicSequence => LOGIC_SEQUENCE.SPECIAL_BLOCK;

    public void execute(ObserverData data)
    {
        TileSlot target = data.getParams<TileSlot>(0);
        if (!IsFree(target))
            return;

        SpecialBlock[] group =
        [
            .. MapDataManager.Instance.GetCluster(target, IsFree).Select(static slot => (SpecialBlock)slot.getBlock()!),
        ];
        if (FindPair(group) is not var (first, second))
            return;

        GameManager.Instance.getController<TurnCompleteController>().IS_TURN_COMPLETE = false;
        foreach (SpecialBlock special in group)
        {
            special.AddUFOReadyEffect();
            special.After(ReadySeconds, () => special.Object.TweenLocalPosition(new Vector3(target.Place, 0), FlySeconds));
        }

        BlockBoard.Instance.After(ReadySeconds + FlySeconds, () => Merge(group, target, first, second));
    }

    private static bool IsFree(TileSlot slot) => slot.getBlock() is SpecialBlock { BlockCover: null } and not BlockMix;

    private static (SpecialBlock First, SpecialBlock Second)? FindPair(SpecialBlock[] group)
    {
        foreach ((string first, string second) in _pairs)
        {
            if (Array.Find(group, special => special.code == first) is { } one
                && Array.Find(group, special => special != one && special.code == second) is { } other)
                return (one, other);
        }

        return null;
    }

    /// <summary>
    /// Removes all specials of the group except the chosen pair. Puts the pair into two slots of the group and combines
    /// it.
    /// </summary>
    private static void Merge(SpecialBlock[] group, TileSlot target, SpecialBlock first, SpecialBlock second)
    {
        TileSlot beside = group.Select(static special => special.ConnectedSlot!).First(slot => slot != target);
        foreach (SpecialBlock special in group)
        {
            special.RemoveUfoReadyEffect();
            special.ConnectedSlot!.disconnectBlock();
            if (special != first && special != second)
                BlockFactory.Instance.ReturnBlock(special);
        }

        target.AddBlock(first);
        beside.AddBlock(second);
        GameManager.Instance.executeLogic(LOGIC_SEQUENCE.MIX_BLOCK_MAKE, new ObserverData(first, second), needDelay: false);
    }
}
