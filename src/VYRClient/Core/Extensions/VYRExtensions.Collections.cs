using System.Text.Json;

namespace VYRClient;

public static partial class VYRExtensions
{
    static readonly JsonSerializerOptions CopyOptions = new() { IncludeFields = true };

    /// <summary>Calls the action for each entry. The action must not add entries.</summary>
    [PublicAPI]
    public static void ForEach<K, V>(this Dictionary<K, V> dictionary, Action<K, V>? action) where K : notnull
    {
        foreach (var (key, value) in dictionary)
            action?.Invoke(key, value);
    }

    /// <summary>Sums numbers. An overflow gives int.MaxValue or int.MinValue, where Sum would throw an exception.</summary>
    public static int BoundedSum<T>(this IEnumerable<T> items, Func<T, int> number) =>
        (int)Math.Clamp(items.Sum(item => (long)number(item)), int.MinValue, int.MaxValue);

    public static long BoundedSum<T>(this IEnumerable<T> items, Func<T, long> number) =>
        (long)Int128.Clamp(items.Aggregate(Int128.Zero, (sum, item) => sum + number(item)), long.MinValue, long.MaxValue);

    /// <summary>Returns a copy with the given length, or the same array if it already has that length.</summary>
    [PublicAPI]
    public static T[] ResizeArray<T>(this T[] data, int length)
    {
        Array.Resize(ref data, length);
        return data;
    }

    [PublicAPI] public static T[] SubArray<T>(this T[] data, int index, int length) => data.AsSpan(index, length).ToArray();

    /// <summary>Returns deep copies of the elements in a range, made by serialization.</summary>
    [PublicAPI]
    public static T[] SubArrayClone<T>(this T[] data, int index, int length) =>
        JsonSerializer.Deserialize<T[]>(JsonSerializer.SerializeToUtf8Bytes(data.SubArray(index, length), CopyOptions), CopyOptions)!;
}
