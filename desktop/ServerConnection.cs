using Gildbrook.Content;
using Gildbrook.Contract.Rules;
using Gildbrook.Engine.Web;
using Gildbrook.Game.Previews;
using Gildbrook.Server;
using Gildbrook.Server.Content;
using Gildbrook.Server.Local;

namespace Gildbrook.Desktop;

/// <summary>
/// The connection to the game server. By default it runs in this process and opens while the title is shown. The game
/// then sends nothing over the network.
/// </summary>
internal sealed class ServerConnection : IDisposable
{
    /// <summary>Max tickets per level. More than any level gives.</summary>
    private const int MaxClassicTickets = 1000;

    private readonly Func<Task<GameServer>>? _findServer;

    public ServerConnection(RunOptions options, TimeProvider calendar)
    {
        if (options.Server is not null)
        {
            Web = new SocketsHttpHandler();
        }
        else if (options.ShowsOneThing)
        {
            Web = options.Preview is null ? new NoWeb() : new PreviewServer();
        }
        else
        {
            // Runs with a fixed number of frames are faster than real time, so they can't wait for another thread.
            bool isInline = options.Frames is not null;
            var start = new PatientStart(
                () => Open(PlayerApp.FindDataFolder(options), calendar, options.IsClassic), TimeProvider.System, Console.Error.WriteLine);
            // The server can't open on a full disk. In that case the game starts offline.
            if (isInline)
                Task.WhenAny(start.Server).Wait();
            _findServer = () => start.Server;
            Web = new LocalServerHandler(_findServer, new ServerSwitches { IsOffline = options.IsOffline }, TimeProvider.System, isInline);
        }
    }

    public HttpMessageHandler Web { get; }

    public void Dispose()
    {
        Web.Dispose();
        if (_findServer?.Invoke() is { IsCompletedSuccessfully: true } server)
            server.Result.Dispose();
    }

    /// <param name="isClassic">
    /// True when new players have reached the last level and collect the event's tickets on the classic board.
    /// </param>
    private static GameServer Open(string data, TimeProvider calendar, bool isClassic)
    {
        var served = new ServedFolder(ContentFolder.ServedPath, Console.Error.WriteLine, ContentFolder.Path);
        if (isClassic)
        {
            served.Content.FirstLevel = served.Content.LastLevel;
            served.Content.Tables.periodEvent.ticketsPerWin = MaxClassicTickets;
            // The classic board has fewer levels than the live one, so the offer's minimum level is lowered.
            served.Content.Rules.optionList.Find(static option => option.oid == OptionNumber.BoosterHintLevel)!.option_value = "1";
        }

        var server = new GameServer(
            served,
            Path.Combine(data, PlayerApp.ServerFolder, "players.db"),
            calendar,
            Console.Error.WriteLine,
            new PlayerFiles(Path.Combine(data, PlayerApp.PlayerFolder)))
        { Country = SystemLibrary.ReadLocale().Country };
        server.KeepCopies();
        return server;
    }
}
