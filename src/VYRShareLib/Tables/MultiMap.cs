namespace VYRShareLib;

/// <summary>A dictionary with several values for each number.</summary>
public class MultiMap<T> : MultiMap2<int, T>
{
    /// <summary>Returns the dictionary itself, not a copy.</summary>
    public Dictionary<int, List<T>> GetMapDict() => _dictionary;

    /// <summary>Uses the given dictionary itself, not a copy.</summary>
    public void SetDeserializedMap(Dictionary<int, List<T>> map) => _dictionary = map;
}
