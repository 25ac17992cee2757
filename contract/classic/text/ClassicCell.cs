namespace Gildbrook.Contract.Classic.Text;

/// <summary>
/// The content that a sign of the grid stands for. A part that is null leaves the cell's part unchanged. An empty block
/// makes an open cell without a block.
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

    /// <summary>Returns a cell with the other cell's parts, and with the parts of this one where the other's are null.</summary>
    public ClassicCell Overlay(ClassicCell other) => new(other.Block ?? Block, other.Cover ?? Cover, other.Tile ?? Tile);
}
