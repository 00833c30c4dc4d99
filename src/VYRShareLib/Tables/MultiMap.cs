namespace VYRShareLib;

/// <summary>Several values under one number.</summary>
public class MultiMap<T>
{
    Dictionary<int, List<T>> _dictionary = [];

    /// <summary>The values of the key. A key without values gets an empty list, which stays.</summary>
    public List<T> this[int key]
    {
        get
        {
            if (!_dictionary.TryGetValue(key, out var values))
                _dictionary.Add(key, values = []);
            return values;
        }
    }

    public Dictionary<int, List<T>>.KeyCollection Keys => _dictionary.Keys;
    public Dictionary<int, List<T>>.ValueCollection Values => _dictionary.Values;

    public bool ContainsKey(int key) => _dictionary.ContainsKey(key);

    public void Add(int key, T value) => this[key].Add(value);

    /// <summary>The key stays, even without values.</summary>
    public void Remove(int key, T value)
    {
        if (_dictionary.TryGetValue(key, out var values))
            values.Remove(value);
    }

    /// <summary>The map itself, not a copy.</summary>
    public Dictionary<int, List<T>> GetMapDict() => _dictionary;

    /// <summary>Takes the map over without copying it.</summary>
    public void SetDeserializedMap(Dictionary<int, List<T>> map) => _dictionary = map;
}
