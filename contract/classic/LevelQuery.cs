using System.Globalization;
using System.Text.RegularExpressions;

namespace Gildbrook.Contract.Classic;

/// <summary>Asks the developers' server for a level of the classic board: a form with this text as its one field.</summary>
public static partial class LevelQuery
{
    public const string Path = "/palisande/api.php";
    public const string Field = "commands";

    /// <param name="isSandbox">Said by the lobby, left out by the automatic player.</param>
    public static string Write(int gid, bool isSandbox = true)
    {
        string sandbox = isSandbox ? "\"sandbox\":true," : "";
        string number = gid.ToString(CultureInfo.InvariantCulture);
        return $$$$"""{"cmd":"get_data","id":0,{{{{sandbox}}}}"params":{"op":"select","from":"spec_game","where":{"gid":{{{{number}}}}}}}""";
    }

    /// <summary>The level asked for. Null for every text that <see cref="Write"/> would not write.</summary>
    public static int? Read(string text) =>
        Gid().Match(text) is { Success: true } match && int.TryParse(match.ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out int gid)
        && (text == Write(gid) || text == Write(gid, isSandbox: false))
            ? gid
            : null;

    [GeneratedRegex(@"[0-9]+(?=\}\}\}\z)")]
    private static partial Regex Gid();
}
