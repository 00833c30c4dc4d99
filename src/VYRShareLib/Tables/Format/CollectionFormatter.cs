using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes lists, sets, arrays and dictionaries: the number of entries, then the entries one after another.</summary>
public abstract class CollectionFormatter<TCollection, TEntry> : TableFormatter<TCollection> where TCollection : class, IReadOnlyCollection<TEntry>
{
    protected abstract int MinEntryLength { get; }

    protected abstract int WriteEntry(ref byte[] bytes, int offset, TEntry entry);

    /// <summary>Reads the entries into a new collection and returns the number of bytes that they took.</summary>
    protected abstract TCollection ReadEntries(ArraySegment<byte> bytes, int count, DirtyFlag parent, out int size);

    protected abstract TCollection ReadJsonEntries(JsonElement json);

    public override int Serialize(ref byte[] bytes, int offset, TCollection? value)
    {
        TableBytes.WriteInt32(ref bytes, offset, value?.Count ?? -1);
        var position = offset + 4;
        if (value != null)
        {
            foreach (var entry in value)
                position += WriteEntry(ref bytes, position, entry);
        }
        return position - offset;
    }

    public override TCollection? Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        size = 4;
        if (!TableBytes.ReadCount(bytes, MinEntryLength, out var count))
            return null;
        var result = ReadEntries(bytes[4..], count, parent, out var length);
        size += length;
        return result;
    }

    public override TCollection? ReadJson(JsonElement json) => json.ValueKind == JsonValueKind.Null ? null : ReadJsonEntries(json);
}
