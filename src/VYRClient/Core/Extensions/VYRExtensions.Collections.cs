using System.Text.Json;

namespace VYRClient;

public static partial class VYRExtensions
{
    static readonly JsonSerializerOptions CopyOptions = new() { IncludeFields = true };

    /// <summary>The action must not add or remove entries.</summary>
    public static void ForEach<K, V>(this Dictionary<K, V> dictionary, Action<K, V>? action) where K : notnull
    {
        foreach (var (key, value) in dictionary)
            action?.Invoke(key, value);
    }

    /// <summary>A new array with the same beginning; what is longer holds default values.</summary>
    public static T[] ResizeArray<T>(this T[] data, int length)
    {
        Array.Resize(ref data, length);
        return data;
    }

    public static T[] SubArray<T>(this T[] data, int index, int length) => data.AsSpan(index, length).ToArray();

    /// <summary>The same range with a copy of each element, made by writing the elements out and reading them back.</summary>
    public static T[] SubArrayClone<T>(this T[] data, int index, int length) =>
        JsonSerializer.Deserialize<T[]>(JsonSerializer.SerializeToUtf8Bytes(data.SubArray(index, length), CopyOptions), CopyOptions)!;
}
