using System.Globalization;
using System.Text.RegularExpressions;

namespace Gildbrook.Contract.Classic;

/// <summary>
/// Requests a level of the classic board from the developers' server. The query is the only field of a web form.
/// </summary>
public static partial class LevelQuery
{
    public const string Path = "/palisande/api.php";
    public const string Field = "commands";

    /// <param name="isSandbox">True for requests from the lobby, false for the automatic player.</param>
    public static string Write(int gid, bool isSandbox = true)
    {
        string sandbox = isSandbox ? "\"sandbox\":true," : "";
        string number = gid.ToString(CultureInfo.InvariantCulture);
        return $$$$"""
            {"cmd":"get_data","id":0,{{{{sandbox}}}}"params":{"op":"select","from":"spec_game","where":{"gid":{{{{number}}}}}}}
            """;
    }

    /// <summary>
    /// Returns the number of the requested level, or null for any text that <see cref="Write"/> can't produce.
    /// </summary>
    public static int? Read(string text) =>
        Gid().Match(text) is { Success: true } match
            && int.TryParse(match.ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture, out int gid)
        && (text == Write(gid) || text == Write(gid, isSandbox: false))
            ? gid
            : null;

    [GeneratedRegex(@"[0-9]+(?=\}\}\}\z)")]
    private static partial Regex Gid();
}
