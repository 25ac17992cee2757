namespace Gildbrook.Classic.Matching;

/// <summary>Looks for a match through one slot. Lines of the same colour are counted from there, squares tried around it.</summary>
public abstract class MatchSearch
{
    private const int LongestRun = 5;

    private static readonly (int Column, int Row)[] _squareCells = [(0, 0), (1, 0), (1, -1), (0, -1)];

    private readonly List<TileSlot> _match = [];

    /// <summary>The slots of the last match found, each once, the key first.</summary>
    public IReadOnlyList<TileSlot> Match => _match;

    /// <summary>Set by the search when a bubble was among what it counted, even in a line too short or a square not whole: the match becomes a plain one.</summary>
    protected bool HasBubble { get; private set; }

    protected MapDataManager Map { get; } = MapDataManager.Instance;

    protected TileSlot Key { get; private set; } = null!;

    protected List<TileSlot> Row { get; } = [];

    protected List<TileSlot> Column { get; } = [];

    public static bool CanMatchingBlock(Block? block) => block is { currentState: BLOCK_STATE.IDLE, IsMatchingBlock: true };

    public MATCHING_TYPE Find(TileSlot key)
    {
        _match.Clear();
        HasBubble = false;
        Key = key;
        if (!CanMatchingBlock(key.getBlock()))
            return MATCHING_TYPE.FAIL;

        _match.Add(key);
        NoteBubble(key);
        MATCHING_TYPE type = FindShape();
        return type != MATCHING_TYPE.FAIL && HasBubble ? MATCHING_TYPE.DEFAULT : type;
    }

    protected abstract MATCHING_TYPE FindShape();

    /// <summary>Whether the other slot carries on from a slot that can match.</summary>
    protected virtual bool IsMatching(TileSlot slot, TileSlot? other) =>
        other is not null && CanMatchingBlock(other.getBlock()) && other.Matching_code == slot.Matching_code;

    protected int CountRow(TileSlot through, List<TileSlot> line, int cap = LongestRun) => CountLine(through, 1, 0, line, cap);

    protected int CountColumn(TileSlot through, List<TileSlot> line) => CountLine(through, 0, 1, line, LongestRun);

    protected void Join(List<TileSlot> slots)
    {
        foreach (TileSlot slot in slots)
            Join(slot);
    }

    protected bool Join(TileSlot slot)
    {
        if (_match.Contains(slot))
            return false;

        _match.Add(slot);
        NoteBubble(slot);
        return true;
    }

    /// <summary>The first of the four squares around a slot whose cells are all alike. It replaces the match.</summary>
    protected bool FindSquare(TileSlot slot)
    {
        return TrySquare(slot.col - 1, slot.row + 1) || TrySquare(slot.col, slot.row + 1) || TrySquare(slot.col, slot.row) || TrySquare(slot.col - 1, slot.row);

        bool TrySquare(int left, int top)
        {
            int alike = 0;
            foreach ((int column, int row) in _squareCells)
            {
                if (Map.getTileSlot(left + column, top + row) is not { } cell || (cell != slot && !IsMatching(slot, cell)))
                    continue;

                alike++;
                NoteBubble(cell);
            }

            if (alike < _squareCells.Length)
                return false;

            _match.Clear();
            Join(slot);
            foreach ((int column, int row) in _squareCells)
                Join(Map.getTileSlot(left + column, top + row)!);
            return true;
        }
    }

    /// <summary>Lower numbers first, so that a longer run than counts is cut at its far end. The line is without the slot itself.</summary>
    private int CountLine(TileSlot through, int columns, int rows, List<TileSlot> line, int cap)
    {
        line.Clear();
        for (int side = -1; side <= 1; side += 2)
        {
            for (int step = side; line.Count + 1 < cap; step += side)
            {
                if (Map.getTileSlot(through.col + (step * columns), through.row + (step * rows)) is not { } next || !IsMatching(Key, next))
                    break;

                line.Add(next);
                NoteBubble(next);
            }
        }

        return line.Count + 1;
    }

    private void NoteBubble(TileSlot slot) => HasBubble |= slot.getBlock()?.BlockCover?.code == GameDefine.BLOCK_BUBBLE;
}
