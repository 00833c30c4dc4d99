using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace M;

/// <summary>A serializable dictionary that keeps the insertion order.</summary>
[Serializable]
public class SerializableDictionary<K, V> : IEnumerable<KeyValuePair<K, V>> where K : notnull
{
    public struct Enumerator(SerializableDictionary<K, V> Dictionary) : IEnumerator<KeyValuePair<K, V>>
    {
        int current = -1;

        public readonly KeyValuePair<K, V> Current => Dictionary.GetAt(current);
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            current++;
            return current < Dictionary.Count;
        }

        public void Reset() => current = -1;
        public readonly void Dispose() { }
    }

    public List<K> KeysList = [];
    public List<V> ValuesList = [];

    [NonSerialized] readonly Dictionary<K, int> Dictionary = [];
    [NonSerialized] bool dictionaryRestored;

    public int Count => ValuesList.Count;

    Dictionary<K, int> Positions
    {
        get
        {
            if (!dictionaryRestored)
                RestoreDictionary();
            return Dictionary;
        }
    }

    public V this[K key]
    {
        get => ValuesList[Positions[key]];
        set
        {
            if (!Positions.TryAdd(key, Count))
            {
                ValuesList[Positions[key]] = value;
                return;
            }
            KeysList.Add(key);
            ValuesList.Add(value);
        }
    }

    [PublicAPI] public V Get(K key, V defaultValue) => TryGetValue(key, out var value) ? value : defaultValue;
    public KeyValuePair<K, V> GetAt(int index) => new(KeysList[index], ValuesList[index]);
    public V GetValueAt(int index) => ValuesList[index];
    [PublicAPI] public bool ContainsKey(K key) => Positions.ContainsKey(key);

    [PublicAPI]
    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value)
    {
        var isFound = Positions.TryGetValue(key, out var position);
        value = isFound ? ValuesList[position] : default;
        return isFound;
    }

    [PublicAPI]
    public bool Remove(K key)
    {
        if (!Positions.TryGetValue(key, out var position))
            return false;
        RemoveAt(position);
        return true;
    }

    [PublicAPI]
    public void RemoveAt(int index)
    {
        Positions.Remove(KeysList[index]);
        KeysList.RemoveAt(index);
        ValuesList.RemoveAt(index);
        // The entries behind the removed one have new positions.
        RestoreDictionary(from: index);
    }

    [PublicAPI]
    public void Clear()
    {
        Dictionary.Clear();
        KeysList.Clear();
        ValuesList.Clear();
    }

    public Enumerator GetEnumerator() => new(this);
    IEnumerator<KeyValuePair<K, V>> IEnumerable<KeyValuePair<K, V>>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void RestoreDictionary(int from = 0)
    {
        for (var position = from; position < KeysList.Count; position++)
            Dictionary[KeysList[position]] = position;
        dictionaryRestored = true;
    }
}
