using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>Makes every object of the board, moves it each step and disposes of it when it is done.</summary>
public sealed class GameBoardManager : SingletonForSceneObject<GameBoardManager>
{
    private readonly List<TileBase> _listTile = [];
    private readonly List<TileLayeredBase> _listTileLayered = [];
    private readonly List<BlockBase> _listBlock = [];
    private readonly List<BlockLayeredBase> _listBlockLayered = [];
    private readonly GameState _state = GameState.Instance;
    private bool _bStable = true;

    public IReadOnlyList<BlockBase> Blocks => _listBlock;

    public void Clear()
    {
        DestroyAll(_listTile);
        DestroyAll(_listTileLayered);
        DestroyAll(_listBlock);
        DestroyAll(_listBlockLayered);
        _bStable = true;
    }

    public TileBase? AllocTile(E_Tiletype kind, GameBoardObjectParameter? param) => SetUp(kind switch
    {
        E_Tiletype.NORMAL => new NormalTile(),
        E_Tiletype.PIPE => new PipeTile(),
        _ => null,
    }, param, _listTile);

    public TileLayeredBase? AllocTileLayeredBase(E_TileLayeredType kind, GameBoardObjectParameter? param)
    {
        TileLayeredBase? made = SetUp(MakeTileLayered(kind), param, _listTileLayered);
        if (made is not null && kind == E_TileLayeredType.CARPET)
            _state.DecreaseCollectTileLayeredCount(kind, -1, 1);
        return made;
    }

    /// <summary>Null for a kind without a class.</summary>
    public BlockBase? AllocBlock(E_Blocktype kind, GameBoardObjectParameter? param)
    {
        BlockBase? made = SetUp(MakeBlock(kind), param, _listBlock);
        if (made is null)
            return null;

        if (kind == E_Blocktype.BRINGDOWN)
        {
            _state.bringdownCountOnBoard++;
            _state.bringdownRemain--;
        }
        else if (kind == E_Blocktype.BUBBLE)
        {
            _state.IncreaseCollectBlockCount(kind, -1, 1);
        }

        return made;
    }

    public BlockLayeredBase? AllocBlockLayeredBase(E_BlockLayeredType kind, GameBoardObjectParameter? param) =>
        SetUp(MakeBlockLayered(kind), param, _listBlockLayered);

    public void UpdateMe(float delta)
    {
        bool isStable = true;
        for (int i = 0; i < _listTileLayered.Count; i++)
        {
            _listTileLayered[i].UpdateMe(delta);
            isStable &= _listTileLayered[i].IsStableState;
        }

        // A block made meanwhile has its first step in the next one.
        int count = _listBlock.Count;
        for (int i = 0; i < count; i++)
        {
            _listBlock[i].UpdateMe(delta);
            isStable &= _listBlock[i].IsStableState;
        }

        isStable &= _listBlock.Count == count;
        for (int i = 0; i < _listBlockLayered.Count; i++)
        {
            _listBlockLayered[i].UpdateMe(delta);
            isStable &= _listBlockLayered[i].IsStableState;
        }

        _bStable = isStable;
        if (!isStable)
            Dispose();
    }

    public bool IsStable() => _bStable
        && _listTileLayered.TrueForAll(static item => item.IsStableState)
        && _listBlock.TrueForAll(static item => item.IsStableState)
        && _listBlockLayered.TrueForAll(static item => item.IsStableState);

    private static BlockBase? MakeBlock(E_Blocktype kind) => kind switch
    {
        E_Blocktype.NORMAL => new NormalBlock(),
        E_Blocktype.VERTICAL => new LineBlock(kind, Properties.VERTICAL_BLOCK),
        E_Blocktype.HORIZONTAL => new LineBlock(kind, Properties.HORIZONTAL_BLOCK),
        E_Blocktype.BOMB => new BombBlock(),
        E_Blocktype.BONUSBOMB => new BonusBombBlock(),
        E_Blocktype.RAINBOW => new RainbowBlock(),
        E_Blocktype.BOOMERANG => new BoomerangBlock(),
        E_Blocktype.BRINGDOWN => new BringdownBlock(),
        E_Blocktype.BOX => new BoxBlock(),
        E_Blocktype.WOODBLOCK => new WoodBlock(),
        E_Blocktype.SHIELD => new ShieldBlock(),
        E_Blocktype.BUBBLE => new BubbleBlock(),
        E_Blocktype.JACKINTHEBOX => new JackInTheBoxBlock(),
        E_Blocktype.BIGPLATE => new BigPlateBlock(),
        E_Blocktype.GAMCHO => new GamchoBlock(),
        _ => null,
    };

    private static BlockLayeredBase? MakeBlockLayered(E_BlockLayeredType kind) => kind switch
    {
        E_BlockLayeredType.SPRINGJAIL => new SpringJailBlockLayered(),
        E_BlockLayeredType.SLIME => new SlimeBlockLayered(),
        E_BlockLayeredType.ICE => new IceBlockLayered(),
        _ => null,
    };

    private static TileLayeredBase? MakeTileLayered(E_TileLayeredType kind) => kind switch
    {
        E_TileLayeredType.GRASS => new GrassTileLayered(),
        E_TileLayeredType.CARPET => new CarpetTileLayered(),
        _ => null,
    };

    private static void DestroyAll<T>(List<T> items)
        where T : AbstractGameBoardObject
    {
        foreach (T item in items)
            item.Destroy();
        items.Clear();
    }

    private static T? SetUp<T>(T? made, GameBoardObjectParameter? param, List<T> list)
        where T : AbstractGameBoardObject
    {
        if (made is null)
            return null;

        made.SetParam(param);
        made.SetSkin();
        list.Add(made);
        return made;
    }

    private void Dispose()
    {
        Dispose(_listTileLayered, static item => item.IsReadyToDisposeState);
        Dispose(_listBlock, static item => item.IsReadyToDisposeState);
        Dispose(_listBlockLayered, static item => item.IsReadyToDisposeState);
    }

    private static void Dispose<T>(List<T> items, Predicate<T> isReady)
        where T : AbstractGameBoardObject
    {
        int kept = 0;
        for (int i = 0; i < items.Count; i++)
        {
            if (isReady(items[i]))
                items[i].Destroy();
            else
                items[kept++] = items[i];
        }

        items.RemoveRange(kept, items.Count - kept);
    }
}
