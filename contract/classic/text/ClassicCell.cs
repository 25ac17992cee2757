namespace Gildbrook.Contract.Classic.Text;

/// <summary>
/// What a sign in the text of a level stands for: a block, a cover and a tile. A part that is null leaves this part of
/// the cell as it is. An empty block makes an open cell without a block.
/// </summary>
public readonly record struct ClassicCell(string? Block, string? Cover, string? Tile)
{
    private const string NoBlock = "none";

    private static readonly string[] _covers =
    [
        GameDefine.BLOCK_ACRYLIC_DEFAULT_CODE, GameDefine.BLOCK_PUDDING_DEFAULT_CODE, GameDefine.BLOCK_ROPE_DEFAULT_CODE,
        GameDefine.BLOCK_BUBBLE,
    ];

    public bool IsOnBoard => Block != GameDefine.BLOCK_NONE;

    public IEnumerable<string> Codes => new[] { Block, Cover, Tile }.OfType<string>();

    /// <summary>Parses a text such as "br:oac1".</summary>
    public static ClassicCell Parse(string text)
    {
        var cell = new ClassicCell();
        foreach (string code in text.Split(':'))
        {
            if (_covers.Any(cover => code.StartsWith(cover, StringComparison.Ordinal)))
                cell = cell with { Cover = code };
            else if (code == GameDefine.TILE_PIPE)
                cell = cell with { Tile = code };
            else
                cell = cell with { Block = code == NoBlock ? "" : code };
        }

        return cell;
    }

    /// <summary>
    /// Returns a copy with the other cell's block, cover and tile. Where one of these is null, this cell's own is kept.
    /// </summary>
    public ClassicCell Overlay(ClassicCell other) => new(other.Block ?? Block, other.Cover ?? Cover, other.Tile ?? Tile);
}
