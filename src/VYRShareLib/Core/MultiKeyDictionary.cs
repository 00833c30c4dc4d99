namespace VYRShareLib;

/// <summary>A dictionary of dictionaries that can also be used with both keys at once.</summary>
public class MultiKeyDictionary<K1, K2, V> : Dictionary<K1, Dictionary<K2, V>>
    where K1 : notnull
    where K2 : notnull
{
    public V this[K1 key1, K2 key2]
    {
        get => TryGetValue(key1, out var inner) && inner.TryGetValue(key2, out var value)
            ? value
            : throw new ArgumentOutOfRangeException(nameof(key1), $"No value under {key1}, {key2}.");
        set
        {
            if (!TryGetValue(key1, out var inner))
                this[key1] = inner = [];
            inner[key2] = value;
        }
    }

    /// <summary>Adds the value, or replaces the existing one.</summary>
    public void Add(K1 key1, K2 key2, V value) => this[key1, key2] = value;

    public bool ContainsKey(K1 key1, K2 key2) => TryGetValue(key1, out var inner) && inner.ContainsKey(key2);

    public new IEnumerable<V> Values
    {
        get
        {
            foreach (var inner in base.Values)
                foreach (var value in inner.Values)
                    yield return value;
        }
    }
}

/// <summary>A <see cref="MultiKeyDictionary{K1, K2, V}"/> with three keys.</summary>
public class MultiKeyDictionary<K1, K2, K3, V> : Dictionary<K1, MultiKeyDictionary<K2, K3, V>>
    where K1 : notnull
    where K2 : notnull
    where K3 : notnull
{
    /// <summary>Reading returns the default value if <paramref name="key1"/> is missing, but throws if <paramref name="key2"/> or <paramref name="key3"/> is.</summary>
    public V this[K1 key1, K2 key2, K3 key3]
    {
        get => TryGetValue(key1, out var inner) ? inner[key2, key3] : default!;
        set
        {
            if (!TryGetValue(key1, out var inner))
                this[key1] = inner = [];
            inner[key2, key3] = value;
        }
    }

    [PublicAPI] public void Add(K1 key1, K2 key2, K3 key3, V value) => this[key1, key2, key3] = value;

    [PublicAPI] public bool ContainsKey(K1 key1, K2 key2, K3 key3) => TryGetValue(key1, out var inner) && inner.ContainsKey(key2, key3);
}
