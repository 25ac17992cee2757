using Microsoft.Data.Sqlite;

namespace Gildbrook.Server.Players;

/// <summary>
/// The players' file on the disk, with a copy beside it from the last start or end. A damaged or lost one is replaced by the copy,
/// which carries a mark from then on: a "user_version" of 1.
/// </summary>
/// <param name="tables">Makes those that are missing.</param>
internal sealed class StoreFile(string path, string tables, Action<string> log)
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

    private const string Settings = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;

        """;

    private string Copy => path + ".backup";

    /// <summary>Waits for others to let go of the file.</summary>
    public SqliteConnection Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        for (int tries = 1; ; tries++)
        {
            try
            {
                return OpenWhole();
            }
            catch (Exception exception) when (tries < OpenTries && exception is SqliteException { SqliteErrorCode: not Full } or IOException or UnauthorizedAccessException)
            {
                if (tries == 1)
                    log($"The players' file can't be opened yet: {exception.Message}");
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    /// <summary>The old copy stands until the new one is whole.</summary>
    public void CopyAside(SqliteConnection connection)
    {
        string unfinished = Copy + ".new";
        try
        {
            File.Delete(unfinished);
            using (SqliteConnection copy = MakeConnection(unfinished))
                connection.BackupDatabase(copy);
            File.Move(unfinished, Copy, overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"The players' file can't be copied: {exception.Message}");
        }
    }

    /// <summary>The file, else its copy, else an empty one.</summary>
    private SqliteConnection OpenWhole()
    {
        if (new FileInfo(path) is { Exists: true, Length: >= ShortestDatabase } && TryConnect() is { } whole)
            return whole;

        SetAside();
        if (File.Exists(Copy))
        {
            // Not in its place at once: on a full disk a part of it would pass for the file, and it has to be known for a copy.
            File.Copy(Copy, path + ".new", overwrite: true);
            using (FileStream copy = File.OpenWrite(path + ".new"))
            {
                copy.Position = UserVersionPlace;
                copy.WriteByte(1);
            }

            File.Move(path + ".new", path);
            if (TryConnect() is { } connection)
            {
                log("The last copy takes the place of the players' file.");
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
            log($"The players' file is damaged and kept under another name: {exception.Message}");
            SetAside();
            return null;
        }
    }

    /// <summary>With its companions, which would spoil another file. An empty one holds nothing to keep.</summary>
    private void SetAside()
    {
        if (new FileInfo(path) is { Exists: true, Length: 0 })
            File.Delete(path);
        string[] parts = ["", "-wal", "-shm"];
        int number = 0;
        while (parts.Any(part => File.Exists($"{path}.damaged{number}{part}")))
            number++;
        foreach (string part in parts.Where(part => File.Exists(path + part)))
            File.Move(path + part, $"{path}.damaged{number}{part}");
    }

    private SqliteConnection Connect()
    {
        SqliteConnection connection = MakeConnection(path);
        try
        {
            connection.Open();
            using SqliteCommand command = connection.CreateCommand();
            command.CommandText = "PRAGMA quick_check(1)";
            if (command.ExecuteScalar() is not "ok")
                throw new SqliteException("Some pages can't be read.", Corrupt);

            command.CommandText = Settings + tables;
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
    private static SqliteConnection MakeConnection(string file) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = SecondsToWait }.ToString());
}
