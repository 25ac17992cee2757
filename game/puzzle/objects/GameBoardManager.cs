using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Objects;

/// <summary>Makes every object of the board, moves it each step and disposes of it when it is done.</summary>
public sealed class GameBoardManager : SingletonForSceneObject<GameBoardManager>
{
    private readonly List<TileBase> _tiles = [];
    private readonly List<TileLayeredBase> _tileCovers = [];
    private readonly List<BlockBase> _blocks = [];
    private readonly AwakeBlocks _awake = new();
    private readonly List<BlockLayeredBase> _blockCovers = [];
    private readonly GameState _state = GameState.Instance;
    private bool _isStable = true;

    public IReadOnlyList<BlockBase> Blocks => _blocks;

    public void Clear()
    {
        DestroyAll(_tiles);
        DestroyAll(_tileCovers);
        DestroyAll(_blocks);
        _awake.Clear();
        DestroyAll(_blockCovers);
        _isStable = true;
    }

    public TileBase? AllocTile(E_Tiletype kind, GameBoardObjectParameter? param) => SetUp(kind switch
    {
        E_Tiletype.NORMAL => new NormalTile(),
        E_Tiletype.PIPE => new PipeTile(),
        _ => null,
    }, param, _tiles);

    public TileLayeredBase? AllocTileLayeredBase(E_TileLayeredType kind, GameBoardObjectParameter? param)
    {
        TileLayeredBase? made = SetUp(MakeTileLayered(kind), param, _tileCovers);
        if (made is not null && kind == E_TileLayeredType.CARPET)
            _state.DecreaseCollectTileLayeredCount(kind, -1, 1);
        return made;
    }

    /// <summary>Null for a kind without a class.</summary>
    public BlockBase? AllocBlock(E_Blocktype kind, GameBoardObjectParameter? param)
    {
        BlockBase? made = SetUp(MakeBlock(kind), param, _blocks);
        if (made is null)
            return null;

        _awake.Add(made);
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
        SetUp(MakeBlockLayered(kind), param, _blockCovers);

    public void UpdateMe(float delta)
    {
        bool isStable = true;
        for (int i = 0; i < _tileCovers.Count; i++)
        {
            _tileCovers[i].UpdateMe(delta);
            isStable &= _tileCovers[i].IsStableState;
        }

        isStable &= _awake.Step(delta);
        for (int i = 0; i < _blockCovers.Count; i++)
        {
            _blockCovers[i].UpdateMe(delta);
            isStable &= _blockCovers[i].IsStableState;
        }

        _isStable = isStable;
        if (!isStable)
            Dispose();
    }

    public bool IsStable() => _isStable
        && _tileCovers.TrueForAll(static item => item.IsStableState)
        && _awake.IsStable()
        && _blockCovers.TrueForAll(static item => item.IsStableState);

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

    /// <summary>PERF: in most steps nothing has gone, so the lists are looked through before they are written anew.</summary>
    private void Dispose()
    {
        if (_tileCovers.Exists(static item => item.IsReadyToDisposeState))
            Dispose(_tileCovers, static item => item.IsReadyToDisposeState);
        if (_awake.HasGone())
        {
            Dispose(_blocks, static item => item.IsReadyToDisposeState);
            _awake.RemoveGone();
        }

        if (_blockCovers.Exists(static item => item.IsReadyToDisposeState))
            Dispose(_blockCovers, static item => item.IsReadyToDisposeState);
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
