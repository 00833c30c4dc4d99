using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>
/// The store's file on the disk. Each start looks whether it is sound and leaves a copy beside it. A damaged file is put
/// aside, and the last copy takes its place.
/// </summary>
static class StoreFile
{
    const string CopyName = "store.copy.db";

    /// <summary>Goes up when an older game could no longer read what this one writes.</summary>
    const int Version = 1;

    // SQLite's own numbers.
    const int Corrupt = 11, Full = 13, NotADatabase = 26, HeaderLength = 100;

    /// <summary>What SQLite keeps beside a file, by what it appends to the name.</summary>
    static readonly string[] Parts = ["", "-wal", "-shm"];

    /// <exception cref="StoreException">nothing was changed, and somebody has to act first</exception>
    public static SqliteConnection Open(string folder, out StoreRescue? rescue)
    {
        var path = Path.Combine(folder, Store.FileName);
        var copy = Path.Combine(folder, CopyName);
        rescue = null;
        try
        {
            Directory.CreateDirectory(folder);
            var isNew = !File.Exists(path);
            var database = File.Exists(copy) && IsCutOff(path) ? null : TryOpen(path);
            if (database is null)
            {
                rescue = Replace(path, copy);
                database = TryOpen(path) ?? throw new IOException("A new file is damaged at once");
            }
            if (!isNew) Copy(database, copy);
            return database;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw Explain(error, path);
        }
    }

    public static StoreException Explain(Exception error, string path) =>
        new(error is SqliteException { SqliteErrorCode: Full } ? StoreTrouble.NoRoom : StoreTrouble.NotWritable, path, error);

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
                if (Ask(database, "PRAGMA user_version") is > (long)Version) throw new StoreException(StoreTrouble.TooNew, path);
                // With a write-ahead log a commit waits for no disk, and a crash still leaves only whole steps.
                Ask(database, $"PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA user_version = {Version};"
                    + "CREATE TABLE IF NOT EXISTS documents (kind TEXT NOT NULL, key TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (kind, key))");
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

    static StoreRescue Replace(string path, string copy)
    {
        var aside = $"{path}.damaged-{DateTime.Now:yyyyMMdd-HHmmss}";
        foreach (var part in Parts)
        {
            if (File.Exists(path + part)) File.Move(path + part, aside + part, true);
        }
        // The copy itself may be damaged too.
        using (var sound = File.Exists(copy) && !IsCutOff(copy) ? TryOpen(copy) : null)
        {
            if (sound is null) return new StoreRescue(aside, null);
        }
        File.Copy(copy, path);
        return new StoreRescue(aside, File.GetLastWriteTime(copy));
    }

    /// <summary>The old copy stays until the new one is whole.</summary>
    static void Copy(SqliteConnection database, string copy)
    {
        var next = copy + ".new";
        File.Delete(next);
        using (var command = database.CreateCommand())
        {
            command.CommandText = "VACUUM INTO ?1";
            command.Parameters.AddWithValue("?1", next);
            command.ExecuteNonQuery();
        }
        File.Move(next, copy, true);
    }

    /// <summary>SQLite takes a file without a whole header for a new one.</summary>
    static bool IsCutOff(string path) => new FileInfo(path) is { Exists: true, Length: < HeaderLength };

    static object? Ask(SqliteConnection database, string sql)
    {
        using var command = database.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }
}
