using System.Net;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Support;

namespace Gildbrook.Server.Calls;

/// <summary>Handles requests that the game sends before it knows its player: support contacts, promotion, country.</summary>
internal static class CommonAnswers
{
    /// <summary>Returns the reply to a request for support contacts, promotion or country. Null for any other path.</summary>
    /// <param name="form">The posted form, or the query of the address.</param>
    public static ServerReply? Find(GameContent content, string country, string path, string form) => path switch
    {
        CommonService.CountryPath => Reply(new ipAPIData { status = country.Length > 0 ? "success" : "fail", countryCode = country }),
        CommonService.Path => ReadCommand(form) switch
        {
            CommonService.HelpCommand => Reply(content.Tables.commonService.help),
            CommonService.PromotionCommand => Reply(content.Tables.commonService.promotion),
            _ => ServerReply.Error(400, Enum_NetErrorCode.IndexError, "There is no such command."),
        },
        _ => null,
    };

    private static ServerReply Reply(object answer) => new(200, RecordJson.Write(answer));

    private static string? ReadCommand(string form) => form.Split('&')
        .Select(static field => field.Split('='))
        .Where(static field => field is [CommonService.CommandField, _])
        .Select(static field => WebUtility.UrlDecode(field[1]))
        .FirstOrDefault();
}
