namespace Gildbrook.Classic.Board;

/// <summary>Chooses random colours for a new board without creating a match. Blocks placed before count as neighbours.</summary>
internal sealed class RandomBlockPlaceController
{
    private const int MaxDraws = 12;

    private readonly MapDataManager _map = MapDataManager.Instance;
    private readonly int _colours = IngameDataStorage.Instance.Tables.allDropBlocks.Count;
    private readonly HashSet<string> _rejected = [];

    /// <summary>
    /// Returns a random colour. After a number of attempts a match is accepted, since some levels have few colours.
    /// </summary>
    public string GetCode(TileSlot slot)
    {
        _rejected.Clear();
        string code = BlockFactory.Instance.GetGeneralBlockCodeByPercent();
        for (int draw = 1; draw < MaxDraws && _rejected.Count <= _colours && MakesMatch(slot, code); draw++)
        {
            _rejected.Add(code);
            code = BlockFactory.Instance.GetGeneralBlockCodeByPercent();
        }

        return code;
    }

    private bool MakesMatch(TileSlot slot, string code)
    {
        return CountRun(-1, 0) + CountRun(1, 0) >= 2
            || CountRun(0, -1) + CountRun(0, 1) >= 2
            || IsSquare(1, -1) || IsSquare(1, 1) || IsSquare(-1, -1) || IsSquare(-1, 1);

        bool IsSame(int column, int row) =>
            _map.getTileSlot(slot.col + column, slot.row + row)?.getBlock() is { IsMatchingBlock: true } block
                && block.Matching_Code == code;

        int CountRun(int column, int row) => !IsSame(column, row) ? 0 : IsSame(2 * column, 2 * row) ? 2 : 1;

        bool IsSquare(int column, int row) => IsSame(column, 0) && IsSame(0, row) && IsSame(column, row);
    }
}
