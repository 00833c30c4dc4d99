namespace VYRShareLib;

/// <summary>Writes one record: first its offset table, then its members in ascending order. Each member enters its offset in the table.</summary>
public ref struct RecordWriter
{
    ref byte[] bytes;
    readonly int start;
    readonly int lastIndex;
    int position;

    public RecordWriter(ref byte[] bytes, int offset, int lastIndex)
    {
        this.bytes = ref bytes;
        this.lastIndex = lastIndex;
        start = offset;
        var header = (int)TableBytes.HeaderLength(lastIndex);
        TableBytes.Grow(ref bytes, offset, header);
        bytes.AsSpan(offset, header).Clear();
        position = offset + header;
    }

    public void Write<T>(int index, T? value)
    {
        WriteOffset(index);
        position += TableFormatter<T>.Instance.Serialize(ref bytes, position, value);
    }

    /// <summary>Writes a member of a record from a table file: its original bytes, unless it has been read or replaced.</summary>
    public void Write<T>(int index, in RecordBytes record, in CachedMember<T> member)
    {
        if (member.IsKnown || !record.HasMember(index))
        {
            Write(index, member.Value);
            return;
        }
        WriteOffset(index);
        position += record.CopyMember<T>(index, ref bytes, position);
    }

    /// <summary>Closes the record and returns its size.</summary>
    public readonly int End()
    {
        TableBytes.WriteInt32(ref bytes, start + 4, lastIndex);
        TableBytes.WriteInt32(ref bytes, start, position - start);
        return position - start;
    }

    readonly void WriteOffset(int index) => TableBytes.WriteInt32(ref bytes, start + TableBytes.OffsetPosition(index), position - start);
}
