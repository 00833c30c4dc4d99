namespace VYRShareLib;

/// <summary>Maps a key and a sub key to a value. Adding the same pair again keeps the first value.</summary>
public class Map2D<U, V, W>
    where U : notnull
    where V : notnull
{
    readonly Dictionary<U, Dictionary<V, W>> _dictionary = [];

    public Dictionary<U, Dictionary<V, W>>.KeyCollection Keys => _dictionary.Keys;

    public Dictionary<U, Dictionary<V, W>>.ValueCollection Values => _dictionary.Values;

    /// <summary>Reading a missing key adds it with an empty dictionary.</summary>
    public Dictionary<V, W> this[U key]
    {
        get
        {
            if (!_dictionary.TryGetValue(key, out var inner))
                _dictionary[key] = inner = [];
            return inner;
        }
    }

    [PublicAPI] public bool ContainsKey(U key) => _dictionary.ContainsKey(key);

    [PublicAPI] public void Add(U key, V subKey, W value) => this[key].TryAdd(subKey, value);

    [PublicAPI]
    public W? GetValue(U key, V subKey) =>
        _dictionary.TryGetValue(key, out var inner) && inner.TryGetValue(subKey, out var value) ? value : default;

    [PublicAPI] public bool RemoveByKey(U key) => _dictionary.Remove(key);

    /// <summary>Removes a sub key. The key stays, even if its last sub key is removed.</summary>
    [PublicAPI] public bool RemoveBySubKey(U key, V subKey) => _dictionary.TryGetValue(key, out var inner) && inner.Remove(subKey);
}
