using Gildbrook.Contract.Calls;
using Microsoft.Data.Sqlite;

namespace Gildbrook.Server.Players;

/// <summary>The database of players, their identities, and the replies to requests that may be repeated.</summary>
internal sealed class PlayerStore : IDisposable
{
    /// <summary>Number of replies kept per device. A game repeats at most its last 50 answered requests.</summary>
    private const int KeptReplies = 200;

    private const string Tables = """
        CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS identity (
            kind TEXT, value TEXT, player INTEGER NOT NULL,
            PRIMARY KEY (kind, value)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS identity_player ON identity (player, kind);
        CREATE TABLE IF NOT EXISTS reply (
            device TEXT, number INTEGER, path TEXT, body TEXT NOT NULL,
            PRIMARY KEY (device, number, path)) WITHOUT ROWID;
        """;

    private readonly StoreFile _file;
    private readonly SqliteConnection _connection;
    private Timer? _copies;

    public PlayerStore(string file, Action<string> log)
    {
        _file = new StoreFile(file, Tables, log);
        _connection = _file.Open();
    }

    /// <summary>
    /// True when the database was damaged or lost and a copy replaced it, which lacks the players' latest progress.
    /// <see cref="StoreFile"/> marks such a copy.
    /// </summary>
    public bool IsOlder
    {
        get => StoreFile.IsMarked(_connection);
        set
        {
            if (value != IsOlder)
                StoreFile.Mark(_connection, value);
        }
    }

    /// <summary>Copies the database at once and then every hour, while the server keeps running.</summary>
    public void KeepCopies() => _copies = new Timer(_ => _file.CopyAside(), null, TimeSpan.Zero, TimeSpan.FromHours(1));

    public SqliteTransaction Begin() => _connection.BeginTransaction();

    public bool HasPlayer(int id) => Ask("SELECT 1 FROM player WHERE id = $0", id) is not null;

    public string Load(int id) => (string)Ask("SELECT state FROM player WHERE id = $0", id)!;

    public void Save(int id, string state) => Ask("INSERT OR REPLACE INTO player (id, state) VALUES ($0, $1)", id, state);

    public int? FindPlayer(string kind, string value) =>
        (int?)(long?)Ask("SELECT player FROM identity WHERE kind = $0 AND value = $1", kind, value);

    public bool IsKnownBy(string kind, int id) => Ask("SELECT 1 FROM identity WHERE kind = $0 AND player = $1", kind, id) is not null;

    public void Link(string kind, string value, int id) =>
        Ask("INSERT OR REPLACE INTO identity (kind, value, player) VALUES ($0, $1, $2)", kind, value, id);

    public string? FindReply(NetMessage request, string path) =>
        (string?)Ask(
            "SELECT body FROM reply WHERE device = $0 AND number = $1 AND path = $2",
            request.device_id,
            request.messageIdx,
            DescribeRequest(request, path));

    /// <summary>Saves the reply to a request, unless one is already saved.</summary>
    public void KeepReply(NetMessage request, string path, string body)
    {
        Ask(
            "INSERT OR IGNORE INTO reply (device, number, path, body) VALUES ($0, $1, $2, $3)",
            request.device_id,
            request.messageIdx,
            DescribeRequest(request, path),
            body);
        // Counts back from this request and not from the highest number, since a restored data folder continues with
        // lower numbers.
        Ask(
            """
            DELETE FROM reply WHERE device = $0 AND number <=
                (SELECT number FROM reply WHERE device = $0 AND number <= $1 ORDER BY number DESC LIMIT 1 OFFSET $2)
            """,
            request.device_id,
            request.messageIdx,
            KeptReplies);
    }

    public void Dispose()
    {
        using var ended = new ManualResetEvent(false);
        if (_copies?.Dispose(ended) == true)
            ended.WaitOne();
        _file.CopyAside();
        _connection.Dispose();
    }

    /// <summary>Identifies a request. Older games don't send its creation time.</summary>
    private static string DescribeRequest(NetMessage request, string path) => request.madeAt == 0 ? path : $"{path} {request.madeAt}";

    /// <summary>Returns the first value of the first row, or null. The values replace $0, $1 and so on.</summary>
    private object? Ask(string sql, params ReadOnlySpan<object> values)
    {
        using SqliteCommand command = _connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i}", values[i]);
        return command.ExecuteScalar();
    }
}
