using Gildbrook.Contract.Calls;
using Microsoft.Data.Sqlite;

namespace Gildbrook.Server.Players;

/// <summary>Players, what they are known by, and the replies to requests that may be repeated, in one file with a copy beside it.</summary>
internal sealed class PlayerStore : IDisposable
{
    private const int Corrupt = 11;
    private const int Full = 13;
    private const int NotADatabase = 26;

    /// <summary>In bytes. What is shorter would pass for an empty one.</summary>
    private const int ShortestDatabase = 512;

    /// <summary>The last byte of the number that a database's header keeps as its "user_version".</summary>
    private const int UserVersionPlace = 63;

    /// <summary>For another server on the same file.</summary>
    private const int SecondsToWait = 4;

    /// <summary>A virus scanner or a backup may hold the file for a while.</summary>
    private const int OpenTries = 40;
    private const int MillisecondsBetweenTries = 250;

    /// <summary>For each device. A game writes down which requests are answered long before it has sent so many more.</summary>
    private const int KeptReplies = 1000;

    private const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;
        CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS identity (
            kind TEXT, value TEXT, player INTEGER NOT NULL,
            PRIMARY KEY (kind, value)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS reply (
            device TEXT, number INTEGER, path TEXT, body TEXT NOT NULL,
            PRIMARY KEY (device, number, path)) WITHOUT ROWID;
        """;

    private readonly string _file;
    private readonly Action<string> _log;
    private readonly SqliteConnection _connection;

    public PlayerStore(string file, Action<string> log)
    {
        (_file, _log) = (file, log);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        _connection = OpenPatiently();
        CopyAside();
    }

    /// <summary>The file was damaged or lost, and this is its copy, which lacks the players' last steps.</summary>
    public bool IsOlder
    {
        get => Ask("PRAGMA user_version") is not 0L;
        set
        {
            if (value != IsOlder)
                Ask($"PRAGMA user_version = {(value ? 1 : 0)}");
        }
    }

    private string Copy => _file + ".backup";

    public SqliteTransaction Begin() => _connection.BeginTransaction();

    public bool HasPlayer(int id) => Ask("SELECT 1 FROM player WHERE id = $0", id) is not null;

    public string Load(int id) => (string)Ask("SELECT state FROM player WHERE id = $0", id)!;

    public void Save(int id, string state) => Ask("INSERT OR REPLACE INTO player VALUES ($0, $1)", id, state);

    public int? FindPlayer(string kind, string value) =>
        (int?)(long?)Ask("SELECT player FROM identity WHERE kind = $0 AND value = $1", kind, value);

    public bool IsKnownBy(string kind, int id) => Ask("SELECT 1 FROM identity WHERE kind = $0 AND player = $1", kind, id) is not null;

    public void Link(string kind, string value, int id) => Ask("INSERT OR REPLACE INTO identity VALUES ($0, $1, $2)", kind, value, id);

    public string? FindReply(NetMessage request, string path) =>
        (string?)Ask("SELECT body FROM reply WHERE device = $0 AND number = $1 AND path = $2", request.device_id, request.messageIdx, NameDeed(request, path));

    /// <summary>The first reply to a request holds.</summary>
    public void KeepReply(NetMessage request, string path, string body)
    {
        Ask("INSERT OR IGNORE INTO reply VALUES ($0, $1, $2, $3)", request.device_id, request.messageIdx, NameDeed(request, path), body);
        // Counted from this request: a folder brought back from a copy goes on with lower numbers.
        Ask(
            "DELETE FROM reply WHERE device = $0 AND number <= (SELECT number FROM reply WHERE device = $0 AND number <= $1 ORDER BY number DESC LIMIT 1 OFFSET $2)",
            request.device_id, request.messageIdx, KeptReplies);
    }

    public void Dispose()
    {
        CopyAside();
        _connection.Dispose();
    }

    /// <summary>Older games do not say when they made a request.</summary>
    private static string NameDeed(NetMessage request, string path) => request.madeAt == 0 ? path : $"{path} {request.madeAt}";

    private SqliteConnection OpenPatiently()
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                return Open();
            }
            catch (Exception exception) when (tries < OpenTries && exception is SqliteException { SqliteErrorCode: not Full } or IOException or UnauthorizedAccessException)
            {
                if (tries == 1)
                    _log($"The players' file can't be opened yet: {exception.Message}");
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    /// <summary>The file, else its copy, else an empty one.</summary>
    private SqliteConnection Open()
    {
        if (new FileInfo(_file) is { Exists: true, Length: >= ShortestDatabase } && TryConnect() is { } whole)
            return whole;

        SetAside();
        if (File.Exists(Copy))
        {
            // Not in its place at once: on a full disk a part of it would pass for the file, and it has to be known for a copy.
            File.Copy(Copy, _file + ".new", overwrite: true);
            using (FileStream copy = File.OpenWrite(_file + ".new"))
            {
                copy.Position = UserVersionPlace;
                copy.WriteByte(1);
            }

            File.Move(_file + ".new", _file);
            if (TryConnect() is { } connection)
            {
                _log("The last copy takes the place of the players' file.");
                return connection;
            }
        }

        return Connect();
    }

    private SqliteConnection? TryConnect()
    {
        try
        {
            return Connect();
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NotADatabase)
        {
            _log($"The players' file is damaged and kept under another name: {exception.Message}");
            SetAside();
            return null;
        }
    }

    /// <summary>With its companions, which would spoil another file. An empty one holds nothing to keep.</summary>
    private void SetAside()
    {
        if (new FileInfo(_file) is { Exists: true, Length: 0 })
            File.Delete(_file);
        string[] parts = ["", "-wal", "-shm"];
        int number = 0;
        while (parts.Any(part => File.Exists($"{_file}.damaged{number}{part}")))
            number++;
        foreach (string part in parts.Where(part => File.Exists(_file + part)))
            File.Move(_file + part, $"{_file}.damaged{number}{part}");
    }

    private SqliteConnection Connect()
    {
        SqliteConnection connection = Name(_file);
        try
        {
            connection.Open();
            using SqliteCommand command = connection.CreateCommand();
            command.CommandText = "PRAGMA quick_check(1)";
            if (command.ExecuteScalar() is not "ok")
                throw new SqliteException("Some pages can't be read.", Corrupt);

            command.CommandText = Schema;
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>The old copy stands until the new one is whole.</summary>
    private void CopyAside()
    {
        string unfinished = Copy + ".new";
        try
        {
            File.Delete(unfinished);
            using (SqliteConnection copy = Name(unfinished))
                _connection.BackupDatabase(copy);
            File.Move(unfinished, Copy, overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            _log($"The players' file can't be copied: {exception.Message}");
        }
    }

    /// <summary>Not pooled: a pool would keep the file open after its owner is gone.</summary>
    private static SqliteConnection Name(string file) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = SecondsToWait }.ToString());

    /// <summary>Answers the first value of the first row, or null. The values stand for $0, $1 and so on.</summary>
    private object? Ask(string sql, params ReadOnlySpan<object> values)
    {
        using SqliteCommand command = _connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i}", values[i]);
        return command.ExecuteScalar();
    }
}
