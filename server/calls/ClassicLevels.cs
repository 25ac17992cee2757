using System.Net;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Classic;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;

namespace Gildbrook.Server.Calls;

/// <summary>Handles level queries from the developers' lobby of the classic board. They don't name a player.</summary>
internal static class ClassicLevels
{
    /// <param name="body">The posted form.</param>
    public static ServerReply Handle(GameContent content, string body)
    {
        if (body.Split('=') is not [LevelQuery.Field, var query] || LevelQuery.Read(WebUtility.UrlDecode(query)) is not { } gid)
            return ServerReply.Error(400, Enum_NetErrorCode.IndexError, "There is no such query.");

        return new ServerReply(200, content.ClassicLevels.FirstOrDefault(level => level.gid == gid) is { } level
            ? $$"""[{"result":{{RecordJson.Write(level)}}}]"""
            : """[{"error":"no such level"}]""");
    }
}
