namespace Gildbrook.Game.Puzzle.Grid;

/// <summary>The belts of a board. After each move, they carry each block on them one cell further.</summary>
public sealed class BeltSystem(Board board, List<LevelBelt> belts) : IBoardSystem
{
    private readonly Belt[] _belts = [.. belts.Select(belt => new Belt(board, belt))];

    public void Run()
    {
        foreach (Belt belt in _belts)
            belt.Run();
    }

    public void Destroy()
    {
        foreach (Belt belt in _belts)
            belt.Destroy();
    }
}

/// <summary>A chain of cells. A closed belt is a ring. An open one returns its last block to the first cell.</summary>
internal sealed class Belt
{
    /// <summary>Depth just in front of the tiles, which are at -20.</summary>
    private const float Depth = -30;

    private readonly List<BoardCell> _cells = [];
    private readonly List<PoolItemContainer> _pieces = [];
    private readonly bool _isClosed;

    /// <summary>Direction of the last cell, one cell long. Blocks also enter an open belt in this direction.</summary>
    private readonly Vector2 _way;

    public Belt(Board board, LevelBelt belt)
    {
        string path = belt.Path;
        BoardPlace place = belt.Start;
        for (int i = 0; i < path.Length; i++)
        {
            _cells.Add(board.At(place));
            place = Step(place, path[i]);
        }

        _isClosed = place == belt.Start;
        if (!_isClosed)
            _cells.Add(board.At(place));
        for (int i = 0; i < _cells.Count; i++)
        {
            char next = path[Math.Min(i, path.Length - 1)];
            char before = i > 0 ? path[i - 1] : _isClosed ? path[^1] : next;
            AddPiece(_cells[i], before, next);
        }

        (int column, int row) = WayOf(path[^1]);
        _way = new Vector2(column * GameEngineConfig.BOARDCELL_WIDTH, row * GameEngineConfig.BOARDCELL_HEIGHT);
    }

    public void Run()
    {
        BlockBase?[] blocks = [.. _cells.Select(static cell => cell.block)];
        foreach (BoardCell cell in _cells)
        {
            cell.block?.DetachFromBoardCell();
            cell.DetachBlock();
        }

        for (int i = 0; i < _cells.Count; i++)
        {
            BoardCell cell = _cells[i];
            if (blocks[(i + blocks.Length - 1) % blocks.Length] is not { } block)
            {
                cell.Board.onEmpty(cell);
                continue;
            }

            bool comesIn = i == 0 && !_isClosed;
            if (comesIn)
                ShowLeaving(block);
            cell.AttachBlock(block);
            block.AssignBoardCell(cell);
            if (comesIn)
            {
                block.SetPlace(cell.DisplayPosition - _way);
                block.Grow();
            }

            block.SetMoveToMyBoardCellPosition(IngameSettings.BELT_VELOCITY, acceleration: 0);
        }

        for (int i = 0; i < _cells.Count; i++)
        {
            if (blocks[i] is JackInTheBoxBlock truck)
                _cells[i].DispatchEvent(E_BoardCellEvent.JACKINTHEBOX_REMOVED, truck);
        }

        foreach (PoolItemContainer piece in _pieces)
            piece.Figure!.Play("RUN");
    }

    public void Destroy()
    {
        foreach (PoolItemContainer piece in _pieces)
            piece.Release();
        _pieces.Clear();
    }

    private static (int Column, int Row) WayOf(char letter) => letter switch
    {
        'L' => (-1, 0),
        'R' => (1, 0),
        'U' => (0, 1),
        _ => (0, -1),
    };

    /// <summary>Returns the next place. In level strings, rows count from the top.</summary>
    private static BoardPlace Step(BoardPlace place, char letter)
    {
        (int column, int row) = WayOf(letter);
        return new BoardPlace(place.Column + column, place.Row - row);
    }

    /// <summary>Shows the last block leaving the belt, while the block itself enters at the start.</summary>
    private void ShowLeaving(BlockBase block)
    {
        ShowCopyLeaving(block);
        if (block.layered is { } cover)
            ShowCopyLeaving(cover);
    }

    /// <summary>Moves a copy of the picture out by the same distance from which new blocks come in.</summary>
    private void ShowCopyLeaving(AbstractGameBoardObject piece)
    {
        if (piece.Figure is not { } figure
            || GameEffectManager.Instance.Show(figure.Design.Name, piece.x, piece.y, BoardLayer.Blocks) is not { } copy)
            return;

        Figure shown = copy.Get<Figure>()!;
        shown.Skin = figure.Skin;
        shown.Freeze(figure.ClipName, 0);
        copy.LocalPosition = new Vector3(piece.Place, piece.z);
        float seconds = MovingBlock.EntranceDepth / IngameSettings.BELT_VELOCITY;
        copy
            .TweenLocalPosition(
                new Vector3(piece.Place + (_way * MovingBlock.EntranceDepth / GameEngineConfig.BOARDCELL_WIDTH), piece.z), seconds)
            .Ease(Ease.Linear);
        copy.TweenScale(0, seconds).Ease(Ease.Linear);
    }

    /// <summary>
    /// Adds the picture of the belt in a cell. The picture of a straight part leads to the right, that of a corner from
    /// the left edge to the lower one.
    /// </summary>
    private void AddPiece(BoardCell cell, char before, char next)
    {
        float angle = (before, next) switch
        {
            ('L', 'L') or ('D', 'R') or ('L', 'U') => 180,
            ('U', 'U') or ('U', 'R') or ('L', 'D') => 90,
            ('D', 'D') or ('D', 'L') or ('R', 'U') => -90,
            _ => 0,
        };
        PoolItemContainer piece = GameEffectManager.Take(before == next ? "BELT_BODY" : "BELT_CORNER", 0, 0, BoardLayer.Tiles);
        piece.Skin.LocalPosition = new Vector3(cell.DisplayPosition, Depth);
        piece.Skin.LocalRotation = angle;
        _pieces.Add(piece);
        AddArrow(cell, next);
    }

    private void AddArrow(BoardCell cell, char next)
    {
        PoolItemContainer arrow = GameEffectManager.Take("BELT_ARROW", 0, 0, BoardLayer.Tiles);
        arrow.Skin.LocalPosition = new Vector3(cell.DisplayPosition, Depth - 1);
        arrow.Skin.LocalRotation = next switch
        {
            'L' => 180,
            'U' => 90,
            'D' => -90,
            _ => 0,
        };
        _pieces.Add(arrow);
    }
}
