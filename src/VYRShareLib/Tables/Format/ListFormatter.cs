/*
 * Reads and writes any collection that has an Add method and a constructor without parameters,
 * entry by entry with the formatter of T, while CollectionFormatter handles the count and null.
 */
using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes lists and sets.</summary>
public sealed class ListFormatter<TCollection, T> : CollectionFormatter<TCollection, T> where TCollection : class, ICollection<T>, IReadOnlyCollection<T>, new()
{
    protected override int MinEntryLength => TableFormatter<T>.Instance.MinLength;

    protected override int WriteEntry(ref byte[] bytes, int offset, T entry) => TableFormatter<T>.Instance.Serialize(ref bytes, offset, entry);

    protected override TCollection ReadEntries(ArraySegment<byte> bytes, int count, DirtyFlag parent, out int size)
    {
        var formatter = TableFormatter<T>.Instance;
        var result = new TCollection();
        size = 0;
        for (var i = 0; i < count; i++)
        {
            // A set ignores repeats: the entries 3, 3 and 5 give a HashSet of two, though size
            // still counts the bytes of all three.
            result.Add(formatter.Deserialize(bytes[size..], parent, out var length)!);
            size += length;
        }
        return result;
    }

    protected override TCollection ReadJsonEntries(JsonElement json)
    {
        var result = new TCollection();
        foreach (var item in TableJson.ReadItems<T>(json))
            result.Add(item);
        return result;
    }
}
