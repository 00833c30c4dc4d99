using System.Text.Json.Serialization.Metadata;
using Microsoft.Data.Sqlite;

namespace LocalServer;

/// <summary>Saves the servers' data as JSON documents in an SQLite file, in one transaction per server tick.</summary>
public sealed class Store : IDisposable
{
    public const string FileName = "store.db";
    const string CounterKind = "counter";

    /// <summary>Kind of the document that records how a damaged or missing database file was replaced. See <see cref="StoreRescue"/>.</summary>
    internal const string RescueKind = "rescue";

    readonly SqliteConnection _database;
    readonly ServerLog _log;
    readonly Dictionary<string, long> _counters;

    /// <summary>For each changed document, the function that serializes it; null for a deleted document.</summary>
    readonly Dictionary<(string Kind, string Key), Func<string>?> _changes = [];
    bool _hasFailed;

    public Store(string folder, ServerLog log)
    {
        _log = log;
        _database = StoreFile.Open(folder, log, out var rescue);
        Rescue = rescue;
        // Deletes the record of the database file's replacement at the next commit. Until then, each start reports the replacement.
        if (rescue is not null)
            Change(RescueKind, rescue.KeptAs, write: null);
        _counters = Read(CounterKind).ToDictionary(row => row.Key, row => long.Parse(row.Json));
    }

    /// <summary>Raised when changes could not be written. All unsent messages are then dropped, and their connections closed.</summary>
    public event Action<StoreException>? Failed;

    /// <summary>How a damaged or missing database file was replaced. Null if no file was replaced.</summary>
    public StoreRescue? Rescue { get; }

    /// <summary>Reads all documents of a kind. Call it once for each kind and keep the result.</summary>
    public Documents<T> Open<T>(string kind, JsonTypeInfo<T> json, Func<T, string> keyOf) where T : class => new(this, kind, json, keyOf, _log);

    /// <summary>Returns the next number of a counter, from 1. Numbers never repeat, even after a restart.</summary>
    public long NextId(string counter)
    {
        var id = _counters.GetValueOrDefault(counter) + 1;
        _counters[counter] = id;
        Change(CounterKind, counter, write: id.ToString);
        return id;
    }

    /// <summary>Writes all changes. False if writing fails; the changes are then kept.</summary>
    public bool Commit()
    {
        // After a failed write, writes nothing until Change or Dispose resets _hasFailed.
        if (_hasFailed)
            return false;
        if (_changes.Count == 0)
            return true;
        try
        {
            using var transaction = _database.BeginTransaction();
            foreach (var ((kind, key), write) in _changes)
            {
                if (write is null)
                    Execute("DELETE FROM documents WHERE kind = ?1 AND key = ?2", kind, key);
                else
                    Execute("INSERT INTO documents VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET json = ?3", kind, key, write());
            }
            transaction.Commit();
            _changes.Clear();
            return true;
        }
        catch (SqliteException error)
        {
            _log.Error($"{_database.DataSource} cannot be written: {error.Message}");
            _hasFailed = true;
            Failed?.Invoke(StoreFile.Explain(error, _database.DataSource));
            return false;
        }
    }

    public void Dispose()
    {
        _hasFailed = false;
        Commit();
        _database.Dispose();
    }

    internal void Change(string kind, string key, Func<string>? write)
    {
        _changes[(kind, key)] = write;
        _hasFailed = false;
    }

    internal IEnumerable<(string Key, string Json)> Read(string kind)
    {
        using var command = Command("SELECT key, json FROM documents WHERE kind = ?1 ORDER BY rowid", kind);
        using var rows = command.ExecuteReader();
        while (rows.Read())
            yield return (rows.GetString(0), rows.GetString(1));
    }

    void Execute(string sql, params string[] values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string sql, params string[] values)
    {
        var command = _database.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"?{i + 1}", values[i]);
        return command;
    }
}
