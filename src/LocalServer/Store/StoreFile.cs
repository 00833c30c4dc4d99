using System.Globalization;
using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>Opens the save database, and backs it up or restores it from its backup.</summary>
static class StoreFile
{
    const string CopyName = "store.copy.db";

    /// <summary>Format version. Increase it when older games can no longer read the file.</summary>
    const int Version = 1;

    // SQLite's error codes, and the header length of its files in bytes.
    const int Corrupt = 11, Full = 13, NotADatabase = 26, HeaderLength = 100;
    // Error codes of a full disk, on Unix and on Windows.
    const int NoSpace = 28, DiskFull = unchecked((int)0x80070070);

    /// <summary>Suffixes of the database file, and of the files that SQLite keeps beside it.</summary>
    static readonly string[] Suffixes = ["", "-wal", "-shm"];

    /// <summary>Opens or creates the save database in a folder. First replaces a damaged or missing file by its backup, or by an empty database.</summary>
    /// <param name="rescue">how a damaged or missing file was replaced, at each start until a change is saved; otherwise null</param>
    /// <exception cref="StoreException">The user has to solve a problem first, such as a full disk.</exception>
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

    /// <summary>Opens or creates a database. Null if the file is damaged.</summary>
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
                // Makes commits fast, but a power failure may lose the last ones.
                Execute(database, "PRAGMA journal_mode = WAL");
                Execute(database, "PRAGMA synchronous = NORMAL");
                // Writes the version at each start, so that a read-only file causes an error before anybody plays.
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

    /// <summary>Replaces the file by its backup copy, or by an empty database if no copy is intact.</summary>
    static void Replace(string path, string copy)
    {
        var next = NextOf(path);
        // Checks whether an interrupted replacement has left a new file.
        var mayBePrepared = !File.Exists(path) && File.Exists(next);
        // Uses the new file only if it contains a StoreRescue, which is written last.
        var rescue = mayBePrepared ? ReadRescue(next) : null;
        rescue ??= Prepare(next, path, copy);
        MoveAside(path, rescue.KeptAs);
        // Keeps an unusable backup copy, because its data may still be recovered by hand.
        if (rescue.CopyFrom is null)
            MoveAside(copy, File.Exists(rescue.KeptAs) ? rescue.KeptAs + ".copy" : rescue.KeptAs);
        // Moves the new file last, so that the next start can complete an interrupted replacement.
        File.Move(next, path);
    }

    /// <summary>Copies the backup to <paramref name="next"/>, or creates an empty database there if no backup is intact.</summary>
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
        // Opens the copied backup. If no backup was intact, TryOpen creates an empty database.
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
        // The rescue document has KeptAs as its key and CopyFrom as its content.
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

    /// <summary>Writes a new backup copy. If that fails, the old copy stays.</summary>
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
            // Deletes the incomplete copy if the disk is full, because the save database needs the space.
            if (IsDiskFull(error))
                File.Delete(next);
        }
    }

    static string NextOf(string path) => path + ".new";

    /// <summary>Whether a save database that existed before is missing or truncated.</summary>
    static bool IsLost(string path, string copy)
    {
        if (File.Exists(path))
            return IsTruncated(path) && File.Exists(copy);
        return File.Exists(copy) || File.Exists(NextOf(path));
    }

    /// <summary>Whether the file lacks a complete header. SQLite would treat an empty file as a new database.</summary>
    static bool IsTruncated(string path) => new FileInfo(path) is { Exists: true, Length: < HeaderLength };

    /// <summary>Runs an SQL statement and returns its first value.</summary>
    /// <param name="sql">a single statement, because errors of further statements would be lost</param>
    static object? Execute(SqliteConnection database, string sql, params string[] values)
    {
        using var command = database.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command.ExecuteScalar();
    }
}
