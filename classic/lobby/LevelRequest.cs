using Gildbrook.Engine.Web;
using Gildbrook.Game.Data.Network;

namespace Gildbrook.Classic.Lobby;

/// <summary>Asks the developers' server for a level.</summary>
internal static class LevelRequest
{
    private const float PatienceSeconds = 10;

    /// <param name="onAnswer">Gets a level that can be played, or why there is none.</param>
    public static void Send(int level, bool isSandbox, Action<LevelAnswer> onAnswer) => App.Current.Web.PostForm(
        NetworkDefines.NET_SERVER_ADDR + LevelQuery.Path,
        [KeyValuePair.Create(LevelQuery.Field, LevelQuery.Write(level, isSandbox))],
        PatienceSeconds,
        reply => onAnswer(Read(reply)));

    private static LevelAnswer Read(WebReply reply)
    {
        if (!reply.IsSuccess)
            return new LevelAnswer(null, reply.HasAnswer ? $"status {reply.Status}" : reply.Fault);

        LevelAnswer answer = LevelAnswer.Read(reply.Text);
        return answer.Level is { } level && PieceTemplates.FindUnknown(level) is { } unknown ? new LevelAnswer(null, $"there is no piece for \"{unknown}\"") : answer;
    }
}
