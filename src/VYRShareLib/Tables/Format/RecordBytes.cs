namespace VYRShareLib;

/// <summary>The bytes of a record from a table file. Nothing is copied: all records of a file share its buffer.</summary>
public struct RecordBytes
{
    readonly ArraySegment<byte> __originalBytes;
    readonly DirtyFlag parent;
    readonly int __binaryLastIndex;

    /// <summary>Created on first use, because most records never change and hold no other records.</summary>
    DirtyFlag? __tracker;

    /// <summary>Holds the fixed-size members that the file's record lacks, because it was written for an older class.</summary>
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

    /// <summary>Whether the original bytes hold every value, so that they can be copied as a block.</summary>
    public readonly bool IsWhole => __extraFixedBytes == null && !IsChanged;

    public readonly ArraySegment<byte> Original => __originalBytes;

    /// <summary>Returns the offset of a member, or 0 if the file lacks it.</summary>
    readonly int Find(int index)
    {
        if (index > __binaryLastIndex)
            return 0;
        var offset = TableBytes.ReadInt32(__originalBytes, TableBytes.OffsetPosition(index));
        if (offset != 0 && (offset < TableBytes.HeaderLength(__binaryLastIndex) || offset >= __originalBytes.Count))
            throw new InvalidDataException($"Member {index} of a record of {__originalBytes.Count} bytes claims to stand at {offset}.");
        return offset;
    }

    /// <summary>Reads a fixed-size member. <paramref name="extraOffset"/> is its offset in <see cref="__extraFixedBytes"/>, used if the file lacks the member.</summary>
    public readonly T GetFixed<T>(int index, int extraOffset) where T : unmanaged
    {
        var offset = Find(index);
        var segment = __originalBytes;
        if (offset == 0)
        {
            // A member that neither the file nor the extra bytes hold reads as zeros.
            segment = __extraFixedBytes ?? new byte[TableFormatter<T>.Instance.GetLength()!.Value + extraOffset];
            offset = extraOffset;
        }
        // Numbers and enumerations are stored as in memory, so they need no formatter.
        return typeof(T).IsEnum || (typeof(T).IsPrimitive && typeof(T) != typeof(bool))
            ? TableBytes.ReadRaw<T>(segment, offset)
            : TableFormatter<T>.Instance.Deserialize(segment[offset..], parent, out _);
    }

    /// <summary>Writes a fixed-size member into the file's buffer, or into the extra bytes if the file lacks it.</summary>
    public void SetFixed<T>(int index, int extraOffset, T value, int[] elementSizes) where T : unmanaged
    {
        var formatter = TableFormatter<T>.Instance;
        var offset = Find(index);
        if (offset != 0)
        {
            TableBytes.Require(__originalBytes, offset, elementSizes[index]);
            var buffer = __originalBytes.Array!;
            // Never replaces the buffer: the value fits into the bytes of the old one.
            formatter.Serialize(ref buffer, __originalBytes.Offset + offset, value);
            return;
        }
        __extraFixedBytes ??= new byte[elementSizes.Sum()];
        formatter.Serialize(ref __extraFixedBytes, extraOffset, value);
        // Parent records must serialize again: their original bytes lack this member.
        Tracker.Mark();
    }

    /// <summary>Reads a member of variable length. Null if the file lacks it.</summary>
    public T? Get<T>(int index)
    {
        var offset = Find(index);
        if (offset == 0)
            return default;
        // The property Tracker creates a tracker. A string holds no records that could change, so the existing one of the parent will do.
        var tracker = typeof(T) == typeof(string) ? parent : Tracker;
        return TableFormatter<T>.Instance.Deserialize(__originalBytes[offset..], tracker, out _);
    }

    internal readonly bool HasMember(int index) => Find(index) != 0;

    /// <summary>Copies the original bytes of a member that the file has, and returns their number.</summary>
    internal readonly int CopyMember<T>(int index, ref byte[] bytes, int position)
    {
        var offset = Find(index);
        // Reads the member only to find out its size.
        TableFormatter<T>.Instance.Deserialize(__originalBytes[offset..], new DirtyFlag(), out var size);
        TableBytes.Grow(ref bytes, position, size);
        __originalBytes.AsSpan(offset, size).CopyTo(bytes.AsSpan(position));
        return size;
    }

    /// <summary>Copies the original bytes of the whole record.</summary>
    public readonly int CopyTo(ref byte[] bytes, int position)
    {
        TableBytes.Grow(ref bytes, position, __originalBytes.Count);
        __originalBytes.AsSpan().CopyTo(bytes.AsSpan(position));
        return __originalBytes.Count;
    }
}
