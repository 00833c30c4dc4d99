/*
 * Turns a record into table bytes and back, and fills it from JSON, while derived classes supply
 * the steps that know the members. Serialize lets a record that came from a file write itself; for
 * others, WriteMembers runs between the opening and closing of a RecordWriter. Deserialize cuts
 * out the record's bytes and has Open build the object on them. Both JSON paths fill a new record
 * through TryRead, but ReadJson rejects unknown members, whereas ReadPart leaves that check to
 * SplitRow.
 */
using System.Text.Json;

namespace VYRShareLib;

/// <summary>The base of all generated record formatters.</summary>
public abstract class RecordFormatter<T> : TableFormatter<T> where T : class
{
    protected abstract int LastIndex { get; }

    /// <summary>
    /// Indexes must not exceed LastIndex: the header reserves slots only up to there, so a higher
    /// one would overwrite the bytes of members.
    /// </summary>
    protected abstract void WriteMembers(ref RecordWriter writer, T record);
    protected abstract T Open(DirtyFlag parent, ArraySegment<byte> bytes);
    protected abstract T Create();

    /// <summary>Sets the member of that name. False if the record has none.</summary>
    protected abstract bool ReadMember(T record, string name, JsonElement json);

    public override int Serialize(ref byte[] bytes, int offset, T? value)
    {
        // A record that was read from a table file can copy its original bytes.
        if (value is ITableReader reader)
            return reader.Serialize(ref bytes, offset);
        if (value == null)
        {
            TableBytes.WriteInt32(ref bytes, offset, -1);
            return 4;
        }
        var writer = new RecordWriter(ref bytes, offset, LastIndex);
        WriteMembers(ref writer, value);
        return writer.End();
    }

    public override T? Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        if (!TableBytes.ReadRecord(bytes, out var record))
        {
            size = 4;
            return null;
        }
        // The size comes from the record's own header, because the given bytes may run on past its
        // end.
        size = record.Count;
        return Open(parent, record);
    }

    public override T? ReadJson(JsonElement json)
    {
        if (json.ValueKind == JsonValueKind.Null)
            return null;
        TableJson.Require(json, JsonValueKind.Object);
        var result = Create();
        foreach (var property in json.EnumerateObject())
        {
            var isMember = TryRead(result, property);
            if (!isMember && !TableJson.IsRemark(property.Name))
                throw TableSourceException.At(property.Name, new TableSourceException($"{typeof(T).Name} has no such member"));
        }
        return result;
    }

    /// <summary>Reads the members that the record has, and removes their names from <paramref name="unread"/>.</summary>
    internal T ReadPart(JsonElement json, HashSet<string> unread)
    {
        var result = Create();
        foreach (var property in json.EnumerateObject())
        {
            // A name that several records of a row share is read into each of them; removing it
            // again from the set does nothing.
            var isMember = TryRead(result, property);
            if (isMember)
                unread.Remove(property.Name);
        }
        return result;
    }

    bool TryRead(T record, JsonProperty property)
    {
        try
        {
            return ReadMember(record, property.Name, property.Value);
        }
        catch (Exception e) when (TableJson.IsBadValue(e))
        {
            throw TableSourceException.At(property.Name, e);
        }
    }
}
