using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace LocalServer;

/// <summary>Holds all documents of one kind in memory. Call <see cref="Save"/> after changing one.</summary>
public sealed class Documents<T> where T : class
{
    readonly Store _store;
    readonly string _kind;
    readonly JsonTypeInfo<T> _json;
    readonly Func<T, string> _keyOf;
    readonly Dictionary<string, T> _documents = [];
    readonly HashSet<string> _damaged = [];

    internal Documents(Store store, string kind, JsonTypeInfo<T> json, Func<T, string> keyOf, ServerLog log)
    {
        _store = store;
        _kind = kind;
        _json = json;
        _keyOf = keyOf;
        foreach (var (key, text) in store.Read(kind))
        {
            try
            {
                _documents.Add(key, JsonSerializer.Deserialize(text, json) ?? throw new JsonException("The document is empty"));
            }
            catch (Exception error) when (error is JsonException or FormatException)
            {
                _damaged.Add(key);
                log.Info($"The {kind} {key} cannot be read and is left as it is: {error.Message}");
            }
        }
    }

    public IReadOnlyCollection<T> All => _documents.Values;

    public T? Find(string key) => _documents.GetValueOrDefault(key);

    /// <summary>Whether the stored document is unreadable. It is never changed: a new document with its key is only kept in memory.</summary>
    public bool IsDamaged(string key) => _damaged.Contains(key);

    /// <summary>Adds or updates the document. Its state at the end of the server tick is saved.</summary>
    public void Save(T document)
    {
        var key = _keyOf(document);
        _documents[key] = document;
        Change(key, () => JsonSerializer.Serialize(document, _json));
    }

    public void Remove(T document)
    {
        var key = _keyOf(document);
        if (_documents.Remove(key))
            Change(key, write: null);
    }

    void Change(string key, Func<string>? write)
    {
        if (!IsDamaged(key))
            _store.Change(_kind, key, write);
    }
}
