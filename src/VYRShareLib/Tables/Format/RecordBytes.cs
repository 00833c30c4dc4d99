namespace VYRShareLib;

/// <summary>The bytes behind a record that was read from a table file, as its reader keeps them. Nothing is copied: all readers of a file share its buffer.</summary>
public struct RecordBytes
{
    readonly ArraySegment<byte> __originalBytes;
    readonly DirtyFlag parent;
    readonly int __binaryLastIndex;

    /// <summary>Most records never change and hold no others: they get no mark.</summary>
    DirtyFlag? __tracker;

    /// <summary>Where the file's record has no room for a fixed-size member, because it was written for an older class, the value lives here.</summary>
    byte[]? __extraFixedBytes;

    public RecordBytes(DirtyFlag parent, ArraySegment<byte> bytes, int[] elementSizes)
    {
        this.parent = parent;
        __originalBytes = bytes;
        __binaryLastIndex = TableBytes.ReadLastIndex(bytes);
        if (__binaryLastIndex < elementSizes.Length - 1)
            __extraFixedBytes = new byte[elementSizes.Sum()];
    }

    public DirtyFlag Tracker => __tracker ??= new DirtyFlag(parent);

    public readonly bool IsChanged => __tracker is { IsChanged: true };

    /// <summary>The record as read still says all, so that it can be copied as a block.</summary>
    public readonly bool IsWhole => __extraFixedBytes == null && !IsChanged;

    public readonly ArraySegment<byte> Original => __originalBytes;

    /// <summary>Where the member starts, or 0 when the file does not hold it.</summary>
    readonly int Find(int index)
    {
        if (index > __binaryLastIndex)
            return 0;
        var offset = TableBytes.ReadInt32(__originalBytes, TableBytes.OffsetPosition(index));
        if (offset != 0 && (offset < TableBytes.HeaderLength(__binaryLastIndex) || offset >= __originalBytes.Count))
            throw new InvalidDataException($"Member {index} of a record of {__originalBytes.Count} bytes claims to stand at {offset}.");
        return offset;
    }

    /// <summary>Reads a fixed-size member. The slot is the member's place among the extra bytes.</summary>
    public readonly T GetFixed<T>(int index, int slot) where T : unmanaged
    {
        var offset = Find(index);
        var bytes = __originalBytes;
        if (offset == 0)
        {
            bytes = __extraFixedBytes ?? new byte[TableFormatter<T>.Instance.GetLength()!.Value + slot];
            offset = slot;
        }
        return typeof(T).IsEnum || (typeof(T).IsPrimitive && typeof(T) != typeof(bool))
            ? TableBytes.ReadRaw<T>(bytes, offset)
            : TableFormatter<T>.Instance.Deserialize(bytes[offset..], parent, out _);
    }

    /// <summary>Writes a fixed-size member in place: into the file's bytes where they have room for it.</summary>
    public void SetFixed<T>(int index, int slot, T value, int[] elementSizes) where T : unmanaged
    {
        var formatter = TableFormatter<T>.Instance;
        var offset = Find(index);
        if (offset != 0)
        {
            TableBytes.Require(__originalBytes, offset, elementSizes[index]);
            var buffer = __originalBytes.Array!;
            formatter.Serialize(ref buffer, __originalBytes.Offset + offset, value);
            return;
        }
        __extraFixedBytes ??= new byte[elementSizes.Sum()];
        formatter.Serialize(ref __extraFixedBytes, slot, value);
        // The records around this one would otherwise copy their bytes, in which the value has no place.
        Tracker.Mark();
    }

    /// <summary>Reads a member of variable length; none when the file does not hold it.</summary>
    public T? Get<T>(int index)
    {
        var offset = Find(index);
        if (offset == 0)
            return default;
        // A text has no marks below it.
        return TableFormatter<T>.Instance.Deserialize(__originalBytes[offset..], typeof(T) == typeof(string) ? parent : Tracker, out _);
    }

    /// <summary>Copies a member's bytes as they were read.</summary>
    internal readonly bool CopyMember<T>(int index, ref byte[] bytes, int position, out int size)
    {
        size = 0;
        var offset = Find(index);
        if (offset == 0)
            return false;
        TableFormatter<T>.Instance.Deserialize(__originalBytes[offset..], new DirtyFlag(), out size);
        TableBytes.Grow(ref bytes, position, size);
        __originalBytes.AsSpan(offset, size).CopyTo(bytes.AsSpan(position));
        return true;
    }

    /// <summary>Copies the whole record.</summary>
    public readonly int CopyTo(ref byte[] bytes, int position)
    {
        TableBytes.Grow(ref bytes, position, __originalBytes.Count);
        __originalBytes.AsSpan().CopyTo(bytes.AsSpan(position));
        return __originalBytes.Count;
    }
}
