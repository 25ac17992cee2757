namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>The gold bars under the grass of a level.</summary>
public sealed class GoldBarMission : IBoardSystem
{
    private readonly List<GoldBar> _bars = [];

    public GoldBarMission(Board board, List<LevelBarGroup> groups)
    {
        foreach (LevelBarGroup group in groups)
        {
            foreach (BoardPlace pivot in group.Pivots)
                _bars.Add(new GoldBar(board, pivot, group.Width, group.Height));
        }
    }

    public void Destroy()
    {
        foreach (GoldBar bar in _bars)
            bar.Destroy();
        _bars.Clear();
    }
}

/// <summary>A gold bar. It is collected when none of its cells is hidden any more.</summary>
public sealed class GoldBar
{
    /// <summary>Depth between the tile and its cover.</summary>
    private const float Depth = -300;

    private readonly List<BoardCell> _cells = [];
    private readonly Action<BoardCell, object?> _onRevealed;
    private readonly PoolItemContainer _skin;
    private readonly int _width;
    private readonly int _height;
    private bool _isReleased;

    public GoldBar(Board board, BoardPlace pivot, int width, int height)
    {
        _width = width;
        _height = height;
        _onRevealed = (_, _) => CheckRevealed();
        BoardCell first = board.At(pivot);
        for (int column = 0; column < width; column++)
        {
            for (int row = 0; row < height; row++)
            {
                if (board.getBoardCellByPos(first.Col + column, first.Row - row) is { isUsing: true } cell)
                    Bind(cell);
                else
                    isPartiallyAppered = true;
            }
        }

        _skin = GameEffectManager.Take("HIDDEN", 0, 0, BoardLayer.Tiles);
        _skin.Skin.LocalPosition = new Vector3(
            first.displayX + (GameEngineConfig.BOARDCELL_WIDTH * (width - 1) / 2),
            first.displayY - (GameEngineConfig.BOARDCELL_HEIGHT * (height - 1) / 2),
            Depth);
        string clip = $"HIDDENIDLE_{width}X{height}";
        // A bar can be found even if there is no picture for its size.
        if (_skin.Figure!.Has(clip))
            _skin.Figure.Freeze(clip, 0);
        else
            _skin.Skin.Hide();
    }

    /// <summary>Whether a part of the bar is visible. Planes prefer such bars.</summary>
    public bool isPartiallyAppered { get; private set; }

    public bool IsHidden => _cells.Exists(static cell => IsUnderGrass(cell) || IsUnderTruck(cell));

    public void Destroy()
    {
        foreach (BoardCell cell in _cells)
        {
            cell.RemoveEventListener(E_BoardCellEvent.TILELAYERED_REMOVED, _onRevealed);
            cell.RemoveEventListener(E_BoardCellEvent.JACKINTHEBOX_REMOVED, _onRevealed);
            cell.goldBar = null;
        }

        _cells.Clear();
        _skin.Release();
    }

    /// <summary>Whether a cell of the bar is hidden. Carpet doesn't hide it, since it never leaves a cell.</summary>
    private static bool IsUnderGrass(BoardCell cell) => cell.tile?.layered is GrassTileLayered;

    /// <summary>Whether a truck hides the cell. A truck from a spout that only falls past doesn't.</summary>
    private static bool IsUnderTruck(BoardCell cell) =>
        cell.block is JackInTheBoxBlock { MovingState: not E_BlockMovingState.DROPPING };

    private void Bind(BoardCell cell)
    {
        _cells.Add(cell);
        cell.goldBar = this;
        cell.AddEventListner(E_BoardCellEvent.TILELAYERED_REMOVED, _onRevealed);
        cell.AddEventListner(E_BoardCellEvent.JACKINTHEBOX_REMOVED, _onRevealed);
        isPartiallyAppered |= !IsUnderGrass(cell);
    }

    private void CheckRevealed()
    {
        if (_isReleased)
            return;

        if (IsHidden)
            isPartiallyAppered = true;
        else
            Collect();
    }

    private void Collect()
    {
        _isReleased = true;
        GameState.Instance.CollectMission(
            E_MissionType.GOLDBAR,
            new Vector2(_skin.Skin.Position.X, _skin.Skin.Position.Y),
            _width,
            _height);
        List<BoardCell> cells = [.. _cells];
        Destroy();
        foreach (BoardCell cell in cells)
        {
            if (cell.IsPoppable)
                cell.block!.SetPopByETC();
        }
    }
}
