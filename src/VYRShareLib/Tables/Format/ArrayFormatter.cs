/*
 * Reads and writes arrays entry by entry with the formatter of T, while CollectionFormatter
 * handles the count and null.
 */
using System.Text.Json;

namespace VYRShareLib;

public sealed class ArrayFormatter<T> : CollectionFormatter<T[], T>
{
    protected override int MinEntryLength => TableFormatter<T>.Instance.MinLength;

    protected override int WriteEntry(ref byte[] bytes, int offset, T entry) => TableFormatter<T>.Instance.Serialize(ref bytes, offset, entry);

    protected override T[] ReadEntries(ArraySegment<byte> bytes, int count, DirtyFlag parent, out int size)
    {
        var formatter = TableFormatter<T>.Instance;
        var result = new T[count];
        size = 0;
        for (var i = 0; i < count; i++)
        {
            // Each entry starts where the last one ended: after two ints size is 8, so the third
            // is read from byte 8 on.
            result[i] = formatter.Deserialize(bytes[size..], parent, out var length)!;
            size += length;
        }
        return result;
    }

    protected override T[] ReadJsonEntries(JsonElement json) => [.. TableJson.ReadItems<T>(json)];
}
