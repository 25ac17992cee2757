namespace Gildbrook.Contract.Levels.Text;

/// <summary>The objects of one cell, written as in level strings. A text is empty when the cell has no such object.</summary>
public readonly record struct CellObjects(string Tile, string Floor, string Block, string Cover)
{
    public IEnumerable<string> All => new[] { Tile, Floor, Block, Cover }.Where(static item => item.Length > 0);

    /// <summary>Parses a text such as "TA:BA:LC.L2".</summary>
    public static CellObjects Parse(string text)
    {
        var cell = new CellObjects("", "", "", "");
        foreach (string item in text.Split(':'))
        {
            cell = item[0] switch
            {
                'Y' => cell with { Floor = item },
                'B' => cell with { Block = item },
                'L' => cell with { Cover = item },
                _ => cell with { Tile = item },
            };
        }

        return cell;
    }

    /// <summary>
    /// Returns a copy with the other cell's objects. Where the other cell has no object, this cell's own is kept.
    /// </summary>
    public CellObjects Overlay(CellObjects other) => new(
        other.Tile.Length > 0 ? other.Tile : Tile,
        other.Floor.Length > 0 ? other.Floor : Floor,
        other.Block.Length > 0 ? other.Block : Block,
        other.Cover.Length > 0 ? other.Cover : Cover);

    public override string ToString() => string.Join(':', All);
}
