using Gildbrook.Content;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;
using Gildbrook.Server.Local;

namespace Gildbrook.Server.Tests;

/// <summary>A server with small content in its own folder, and one device that sends requests to it.</summary>
public abstract class ServerTest : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gildbrook-server-");
    private int _lastMustSend = 15234;
    private int _lastOrdinary;

    protected ServerTest()
    {
        DatabaseFile = Path.Combine(_folder.FullName, "store", "players.db");
        Server = Open();
    }

    protected virtual GameContent Content { get; } = SmallContent.Make();

    protected string DatabaseFile { get; }

    internal TestClock Clock { get; } = new();

    /// <summary>Folder of the game's own files. It is empty unless a test writes them.</summary>
    protected string GameFolder => Path.Combine(_folder.FullName, "player");

    /// <summary>Whether the server is for many players, without a game around it.</summary>
    protected virtual bool IsShared => false;

    protected GameServer Server { get; private set; }

    protected List<string> Log { get; } = [];

    protected string Device { get; set; } = "device-1";

    protected string PlayerId { get; set; } = "";

    public void Dispose()
    {
        Server.Dispose();
        _folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Returns the shipped content with other events, so that the tests don't depend on the shipped calendar.</summary>
    protected static GameContent OpenShipped(params CalendarEvent[] calendar)
    {
        GameContent content = GameContent.Open(ContentFolder.ServedPath);
        content.Tables.calendar.Clear();
        content.Tables.calendar.AddRange(calendar);
        return content;
    }

    protected void Restart(Action? meanwhile = null)
    {
        Server.Dispose();
        meanwhile?.Invoke();
        Server = Open();
    }

    /// <summary>
    /// Sends the request as this device's next one. A request whose index is already set counts as a repetition.
    /// </summary>
    protected TReply Send<TReply>(NetMessage request) where TReply : class
    {
        request.device_id = Device;
        request.tr_uid = PlayerId;
        if (request.messageIdx == 0)
            request.messageIdx = request is NetEvent { isMustSend: true } ? ++_lastMustSend : ++_lastOrdinary;
        ServerReply reply = Server.Handle(request.uri, RecordJson.Write(request));
        Assert.Equal(200, reply.Status);
        return RecordJson.Read<TReply>(reply.Body)!;
    }

    protected Net_ResultBase Send(NetMessage request) => Send<Net_ResultBase>(request);

    protected UserInfoToSave LogIn(string social = "", string? word = null)
    {
        var reply = Send<Net_Login_Result<UserInfoToSave, GameInfoToSave>>(new Net_Login { fb_uid = social, fb_word = word });
        Assert.True(reply.result);
        PlayerId = reply.data.myInfo.tr_uid;
        return reply.data;
    }

    protected virtual void Record(string line) => Log.Add(line);

    /// <summary>Wins all levels before the given one.</summary>
    protected void Reach(int level)
    {
        for (int gid = 1; gid < level; gid++)
            Assert.True(Send(new Net_LevelEnd { gid = gid, game_result = true }).result);
    }

    protected int CountItem(int iid) => LogIn().myInfo.myItemList.Single(item => item.iid == iid).item_cnt;

    protected virtual GameServer Open() => new(Content, DatabaseFile, Clock, Record, IsShared ? null : new PlayerFiles(GameFolder));
}
