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
    static readonly string[] Suffixes = ["", "-wal", "-shm"];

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
            var existed = File.Exists(path);
            database = IsLost(path, copy) ? null : TryOpen(path);
            if (database is null)
            {
                Replace(path, copy);
                database = TryOpen(path) ?? throw new IOException("The new file is damaged");
            }
            rescue = ReadRescue(database);
            if (existed && rescue is null)
                BackUp(database, copy, log);
            return database;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            database?.Dispose();
            throw Explain(error, path);
        }
    }

    public static StoreException Explain(Exception error, string path) =>
        new(IsDiskFull(error) ? StoreTrouble.NoRoom : StoreTrouble.NotWritable, path, error);

    static bool IsDiskFull(Exception error) => error is SqliteException { SqliteErrorCode: Full } or IOException { HResult: NoSpace or DiskFull };

    /// <summary>None when the file is damaged.</summary>
    static SqliteConnection? TryOpen(string path)
    {
        var source = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 };
        var database = new SqliteConnection(source.ConnectionString);
        try
        {
            database.Open();
            if (Execute(database, "PRAGMA quick_check(1)") is "ok")
            {
                if (Execute(database, "PRAGMA user_version") is > (long)Version)
                    throw new StoreException(StoreTrouble.TooNew, path);
                // With a write-ahead log a commit waits for no disk, and a crash still leaves only whole steps.
                Execute(database, "PRAGMA journal_mode = WAL");
                Execute(database, "PRAGMA synchronous = NORMAL");
                // Written at each start, so that a file that nobody may write is known before somebody plays.
                Execute(database, $"PRAGMA user_version = {Version}");
                Execute(database, "CREATE TABLE IF NOT EXISTS documents (kind TEXT NOT NULL, key TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (kind, key))");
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
        var mayBePrepared = !File.Exists(path) && File.Exists(next);
        var rescue = mayBePrepared ? ReadRescue(next) : null;
        rescue ??= Prepare(next, path, copy);
        MoveAside(path, rescue.KeptAs);
        // The copy itself may be damaged too, and still hold what somebody can rescue.
        if (rescue.CopyFrom is null)
            MoveAside(copy, File.Exists(rescue.KeptAs) ? rescue.KeptAs + ".copy" : rescue.KeptAs);
        File.Move(next, path);
    }

    static StoreRescue Prepare(string next, string path, string copy)
    {
        Delete(next);
        var rescue = new StoreRescue($"{path}.damaged-{DateTime.Now:yyyyMMdd-HHmmss}", CopyFrom: null);
        if (File.Exists(copy) && !IsTruncated(copy))
        {
            try { File.Copy(copy, next); }
            catch (IOException error) when (IsDiskFull(error))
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
        using var database = TryOpen(next) ?? throw new IOException("The new file is damaged");
        Execute(database, "INSERT OR REPLACE INTO documents VALUES (?1, ?2, ?3)", Store.RescueKind, rescue.KeptAs, $"{rescue.CopyFrom:O}");
        return rescue;
    }

    static StoreRescue? ReadRescue(string path)
    {
        using var database = TryOpen(path);
        return database is null ? null : ReadRescue(database);
    }

    static StoreRescue? ReadRescue(SqliteConnection database)
    {
        if (Execute(database, "SELECT key FROM documents WHERE kind = ?1", Store.RescueKind) is not string keptAs)
            return null;
        var copyFrom = Execute(database, "SELECT json FROM documents WHERE kind = ?1", Store.RescueKind) as string;
        return new(keptAs, string.IsNullOrEmpty(copyFrom) ? null : DateTime.Parse(copyFrom, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind));
    }

    static void MoveAside(string path, string aside)
    {
        foreach (var suffix in Suffixes)
        {
            if (File.Exists(path + suffix))
                File.Move(path + suffix, aside + suffix, overwrite: true);
        }
    }

    static void Delete(string path)
    {
        foreach (var suffix in Suffixes)
            File.Delete(path + suffix);
    }

    /// <summary>The old copy stays until the new one is whole. Without a new one the game can still be played.</summary>
    static void BackUp(SqliteConnection database, string copy, ServerLog log)
    {
        var next = NextOf(copy);
        try
        {
            File.Delete(next);
            Execute(database, "VACUUM INTO ?1", next);
            File.Move(next, copy, overwrite: true);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            log.Info($"{copy} keeps the previous backup, as a new one failed: {error.Message}");
            // Half a copy would take the last room from the store.
            if (IsDiskFull(error))
                File.Delete(next);
        }
    }

    static string NextOf(string path) => path + ".new";

    static bool IsLost(string path, string copy)
    {
        if (File.Exists(path))
            return IsTruncated(path) && File.Exists(copy);
        return File.Exists(copy) || File.Exists(NextOf(path));
    }

    /// <summary>SQLite takes a file without a whole header for a new one.</summary>
    static bool IsTruncated(string path) => new FileInfo(path) is { Exists: true, Length: < HeaderLength };

    /// <param name="sql">One statement: the error of a second one would be lost.</param>
    static object? Execute(SqliteConnection database, string sql, params string[] values)
    {
        using var command = database.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command.ExecuteScalar();
    }
}
