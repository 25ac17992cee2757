using Microsoft.Data.Sqlite;

namespace Gildbrook.Server.Players;

/// <summary>Players, what they are known by, and the replies to requests that may be repeated, in one file.</summary>
internal sealed class PlayerStore : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    /// <summary>For another server on the same file.</summary>
    private const int SecondsToWait = 4;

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

    private readonly SqliteConnection _connection;

    public PlayerStore(string file, Action<string> log) => _connection = Open(file, log);

    public SqliteTransaction Begin() => _connection.BeginTransaction();

    public bool HasPlayer(int id) => Ask("SELECT 1 FROM player WHERE id = $0", id) is not null;

    public string Load(int id) => (string)Ask("SELECT state FROM player WHERE id = $0", id)!;

    public void Save(int id, string state) => Ask("INSERT OR REPLACE INTO player VALUES ($0, $1)", id, state);

    public int? FindPlayer(string kind, string value) =>
        (int?)(long?)Ask("SELECT player FROM identity WHERE kind = $0 AND value = $1", kind, value);

    public void Link(string kind, string value, int id) => Ask("INSERT OR REPLACE INTO identity VALUES ($0, $1, $2)", kind, value, id);

    public string? FindReply(string device, int number, string path) =>
        (string?)Ask("SELECT body FROM reply WHERE device = $0 AND number = $1 AND path = $2", device, number, path);

    public void KeepReply(string device, int number, string path, string body) =>
        Ask("INSERT INTO reply VALUES ($0, $1, $2, $3)", device, number, path, body);

    public void Dispose() => _connection.Dispose();

    private static SqliteConnection Open(string file, Action<string> log)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        string backup = file + ".backup";
        SqliteConnection connection;
        try
        {
            connection = Connect(file);
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NotADatabase)
        {
            log($"The players' file is damaged. It is set aside, and its last copy takes its place: {exception.Message}");
            foreach (string part in (string[])["", "-wal", "-shm"])
            {
                if (File.Exists(file + part))
                    File.Move(file + part, $"{file}.damaged{part}", overwrite: true);
            }
            if (File.Exists(backup))
                File.Copy(backup, file);
            connection = Connect(file);
        }

        string unfinished = backup + ".new";
        File.Delete(unfinished);
        using (SqliteConnection copy = Name(unfinished))
            connection.BackupDatabase(copy);
        File.Move(unfinished, backup, overwrite: true);
        return connection;
    }

    private static SqliteConnection Connect(string file)
    {
        SqliteConnection connection = Name(file);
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
