using System.Globalization;
using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>
/// The store's file on the disk. Each start looks whether it is sound and leaves a copy beside it. When it is damaged or gone,
/// the last copy takes its place. A start may end at any moment: the next one takes up what it left. Only one program may
/// open it at a time, which the game's <c>ServerHostLock</c> sees to.
/// </summary>
static class StoreFile
{
    const string CopyName = "store.copy.db";

    /// <summary>Goes up when an older game could no longer read what this one writes.</summary>
    const int Version = 1;

    // SQLite's own numbers, and those of a full disk on Unix and on Windows.
    const int Corrupt = 11, Full = 13, NotADatabase = 26, HeaderLength = 100;
    const int NoSpace = 28, DiskFull = unchecked((int)0x80070070);

    /// <summary>What SQLite keeps beside a file, by what it appends to the name.</summary>
    static readonly string[] Parts = ["", "-wal", "-shm"];

    /// <param name="rescue">is told at every start until the first change is written</param>
    /// <exception cref="StoreException">nothing was changed, and somebody has to act first</exception>
    public static SqliteConnection Open(string folder, ServerLog log, out StoreRescue? rescue)
    {
        var path = Path.Combine(folder, Store.FileName);
        var copy = Path.Combine(folder, CopyName);
        SqliteConnection? database = null;
        try
        {
            Directory.CreateDirectory(folder);
            var isThere = File.Exists(path);
            var isLost = isThere ? IsCutOff(path) && File.Exists(copy) : File.Exists(copy) || File.Exists(NextOf(path));
            database = isLost ? null : TryOpen(path);
            if (database is null)
            {
                Replace(path, copy);
                database = TryOpen(path) ?? throw new IOException("A new file is damaged at once");
            }
            rescue = ReadRescue(database);
            if (isThere && rescue is null)
                Copy(database, copy, log);
            return database;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            database?.Dispose();
            throw Explain(error, path);
        }
    }

    public static StoreException Explain(Exception error, string path) =>
        new(IsForRoom(error) ? StoreTrouble.NoRoom : StoreTrouble.NotWritable, path, error);

    static bool IsForRoom(Exception error) => error is SqliteException { SqliteErrorCode: Full } or IOException { HResult: NoSpace or DiskFull };

    /// <summary>None when the file is damaged.</summary>
    static SqliteConnection? TryOpen(string path)
    {
        var source = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 };
        var database = new SqliteConnection(source.ConnectionString);
        try
        {
            database.Open();
            if (Ask(database, "PRAGMA quick_check(1)") is "ok")
            {
                if (Ask(database, "PRAGMA user_version") is > (long)Version)
                    throw new StoreException(StoreTrouble.TooNew, path);
                // With a write-ahead log a commit waits for no disk, and a crash still leaves only whole steps.
                Ask(database, "PRAGMA journal_mode = WAL");
                Ask(database, "PRAGMA synchronous = NORMAL");
                // Written at each start, so that a file that nobody may write is known before somebody plays.
                Ask(database, $"PRAGMA user_version = {Version}");
                Ask(database, "CREATE TABLE IF NOT EXISTS documents (kind TEXT NOT NULL, key TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (kind, key))");
                return database;
            }
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NotADatabase) { }
        catch
        {
            database.Dispose();
            throw;
        }
        database.Dispose();
        return null;
    }

    /// <summary>What takes the place is made whole first. Only then is the damaged file put aside.</summary>
    static void Replace(string path, string copy)
    {
        var next = NextOf(path);
        // It is whole when it says whom it replaces.
        if (File.Exists(path) || !File.Exists(next) || ReadRescue(next) is not { } rescue)
            rescue = Prepare(next, path, copy);
        PutAside(path, rescue.KeptAs);
        // The copy itself may be damaged too, and still hold what somebody can rescue.
        if (rescue.CopyFrom is null)
            PutAside(copy, File.Exists(rescue.KeptAs) ? rescue.KeptAs + ".copy" : rescue.KeptAs);
        File.Move(next, path);
    }

    static StoreRescue Prepare(string next, string path, string copy)
    {
        Delete(next);
        var rescue = new StoreRescue($"{path}.damaged-{DateTime.Now:yyyyMMdd-HHmmss}", null);
        if (File.Exists(copy) && !IsCutOff(copy))
        {
            try { File.Copy(copy, next); }
            catch (IOException error) when (IsForRoom(error))
            {
                Delete(next);
                throw;
            }
            using var sound = TryOpen(next);
            if (sound is null)
                Delete(next);
            else
                rescue = rescue with { CopyFrom = File.GetLastWriteTime(copy) };
        }
        using var database = TryOpen(next) ?? throw new IOException("A new file is damaged at once");
        Ask(database, "INSERT OR REPLACE INTO documents VALUES (?1, ?2, ?3)", Store.RescueKind, rescue.KeptAs, $"{rescue.CopyFrom:O}");
        return rescue;
    }

    static StoreRescue? ReadRescue(string path)
    {
        using var database = TryOpen(path);
        return database is null ? null : ReadRescue(database);
    }

    static StoreRescue? ReadRescue(SqliteConnection database) =>
        Ask(database, "SELECT key FROM documents WHERE kind = ?1", Store.RescueKind) is not string keptAs ? null
        : new(keptAs, Ask(database, "SELECT json FROM documents WHERE kind = ?1", Store.RescueKind) is string { Length: > 0 } time
            ? DateTime.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind) : null);

    static void PutAside(string path, string aside)
    {
        foreach (var part in Parts)
        {
            if (File.Exists(path + part))
                File.Move(path + part, aside + part, true);
        }
    }

    static void Delete(string path)
    {
        foreach (var part in Parts)
            File.Delete(path + part);
    }

    /// <summary>The old copy stays until the new one is whole. Without a new one the game can still be played.</summary>
    static void Copy(SqliteConnection database, string copy, ServerLog log)
    {
        var next = NextOf(copy);
        try
        {
            File.Delete(next);
            Ask(database, "VACUUM INTO ?1", next);
            File.Move(next, copy, true);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            log.Info($"{copy} is left as it was: {error.Message}");
            // Half a copy would take the last room from the store.
            if (IsForRoom(error))
                File.Delete(next);
        }
    }

    static string NextOf(string path) => path + ".new";

    /// <summary>SQLite takes a file without a whole header for a new one.</summary>
    static bool IsCutOff(string path) => new FileInfo(path) is { Exists: true, Length: < HeaderLength };

    /// <param name="sql">One statement: the error of a second one would be lost.</param>
    static object? Ask(SqliteConnection database, string sql, params string[] values)
    {
        using var command = database.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command.ExecuteScalar();
    }
}
