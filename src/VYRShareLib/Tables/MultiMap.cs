namespace VYRShareLib;

/// <summary>Several values under one number.</summary>
public class MultiMap<T> : MultiMap2<int, T>
{
    /// <summary>The map itself, not a copy.</summary>
    public Dictionary<int, List<T>> GetMapDict() => _dictionary;

    /// <summary>Takes the map over without copying it.</summary>
    public void SetDeserializedMap(Dictionary<int, List<T>> map) => _dictionary = map;
}
