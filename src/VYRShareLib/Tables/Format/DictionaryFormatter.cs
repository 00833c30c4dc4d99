/*
 * Turns dictionaries into bytes and back with the formatters of their key and value types, while
 * the base class handles the count and null. JSON objects are read member by member, with ReadKey
 * for the names, since these are text. Both ways of reading build the result with the given
 * comparer, which decides which keys are equal.
 */
using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes dictionaries: each entry is its key followed by its value. Entries keep the order in which they were added.</summary>
public sealed class DictionaryFormatter<TKey, TValue>(IEqualityComparer<TKey>? comparer = null)
    : CollectionFormatter<Dictionary<TKey, TValue>, KeyValuePair<TKey, TValue>> where TKey : notnull
{
    /// <summary>
    /// An entry takes at least its shortest key plus its shortest value. Deserialize passes this
    /// sum to ReadCount.
    /// </summary>
    protected override int MinEntryLength => TableFormatter<TKey>.Instance.MinLength + TableFormatter<TValue>.Instance.MinLength;

    protected override int WriteEntry(ref byte[] bytes, int offset, KeyValuePair<TKey, TValue> entry)
    {
        var size = TableFormatter<TKey>.Instance.Serialize(ref bytes, offset, entry.Key);
        // The value starts right after the key: an int key at offset 10 ends at 14, where the
        // value begins.
        return size + TableFormatter<TValue>.Instance.Serialize(ref bytes, offset + size, entry.Value);
    }

    protected override Dictionary<TKey, TValue> ReadEntries(ArraySegment<byte> bytes, int count, DirtyFlag parent, out int size)
    {
        var keys = TableFormatter<TKey>.Instance;
        var values = TableFormatter<TValue>.Instance;
        var result = new Dictionary<TKey, TValue>(count, comparer);
        size = 0;
        for (var i = 0; i < count; i++)
        {
            var key = keys.Deserialize(bytes[size..], parent, out var length) ?? throw new InvalidDataException("A table key is null.");
            size += length;
            // Reuses length, so the key's bytes have to be added to size before this call.
            var value = values.Deserialize(bytes[size..], parent, out length)!;
            size += length;
            // Unlike the indexer, TryAdd leaves the earlier value in place and reports the
            // repeated key.
            if (!result.TryAdd(key, value))
                throw new InvalidDataException($"A table holds the key {key} twice.");
        }
        return result;
    }

    protected override Dictionary<TKey, TValue> ReadJsonEntries(JsonElement json)
    {
        TableJson.Require(json, JsonValueKind.Object);
        var result = new Dictionary<TKey, TValue>(comparer);
        foreach (var member in json.EnumerateObject())
        {
            try
            {
                result.Add(TableFormatter<TKey>.Instance.ReadKey(member.Name), TableFormatter<TValue>.Instance.ReadJson(member.Value)!);
            }
            catch (Exception e) when (TableJson.IsBadValue(e))
            {
                // Passes on the member's name, so that the error tells where the bad value is.
                throw TableSourceException.At(member.Name, e);
            }
        }
        return result;
    }
}
