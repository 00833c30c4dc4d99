namespace VYRShareLib;

/// <summary>A dictionary with several values for each key.</summary>
public class MultiMap2<TKey, TValue> where TKey : notnull
{
    private protected Dictionary<TKey, List<TValue>> _dictionary = [];

    /// <summary>The values of a key. Reading an unknown key also adds it, with an empty list.</summary>
    public List<TValue> this[TKey key]
    {
        get
        {
            if (!_dictionary.TryGetValue(key, out var values))
            {
                values = [];
                _dictionary.Add(key, values);
            }
            return values;
        }
    }

    public Dictionary<TKey, List<TValue>>.KeyCollection Keys => _dictionary.Keys;
    public Dictionary<TKey, List<TValue>>.ValueCollection Values => _dictionary.Values;

    public bool ContainsKey(TKey key) => _dictionary.ContainsKey(key);

    public void Add(TKey key, TValue value) => this[key].Add(value);

    /// <summary>Removes a value. Its key stays, even without values.</summary>
    [PublicAPI]
    public void Remove(TKey key, TValue value)
    {
        if (_dictionary.TryGetValue(key, out var values))
            values.Remove(value);
    }
}
