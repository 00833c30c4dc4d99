using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace VYRShareLib;

/// <summary>Reads and writes the basic values of a table file. Throws instead of reading outside the given bytes.</summary>
public static class TableBytes
{
    /// <summary>The most entries that a list, set, array or dictionary of a table may hold.</summary>
    public const int MaxCount = 1 << 26;

    const int HeaderSize = 8;
    const int MinBufferSize = 256;

    public static int ReadInt32(ArraySegment<byte> bytes, int offset)
    {
        Require(bytes, offset, sizeof(int));
        return BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(offset));
    }

    public static void WriteInt32(ref byte[] bytes, int offset, int value)
    {
        Grow(ref bytes, offset, sizeof(int));
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(offset), value);
    }

    /// <summary>Reads the number of entries. False for a null collection.</summary>
    public static bool ReadCount(ArraySegment<byte> bytes, int minEntryLength, out int count)
    {
        count = ReadInt32(bytes, 0);
        if (count == -1)
            return false;
        if (count > MaxCount)
            throw new InvalidDataException($"A collection of {count} entries is above the limit of {MaxCount}.");
        if (count < 0 || (long)count * minEntryLength > bytes.Count - sizeof(int))
            throw new InvalidDataException($"A collection claims {count} entries in {bytes.Count} bytes.");
        return true;
    }

    /// <summary>Finds the record at the start of the bytes. False for a null record.</summary>
    public static bool ReadRecord(ArraySegment<byte> bytes, out ArraySegment<byte> record)
    {
        var size = ReadInt32(bytes, 0);
        record = default;
        if (size == -1)
            return false;
        if (size < HeaderSize || size > bytes.Count)
            throw new InvalidDataException($"A record claims {size} of {bytes.Count} bytes.");
        record = bytes[..size];
        return true;
    }

    /// <summary>Returns the highest member index in the record's offset table.</summary>
    public static int ReadLastIndex(ArraySegment<byte> record)
    {
        const int afterSize = 4;
        var lastIndex = ReadInt32(record, afterSize);
        if (lastIndex < -1 || HeaderLength(lastIndex) > record.Count)
            throw new InvalidDataException($"A record of {record.Count} bytes claims member {lastIndex}.");
        return lastIndex;
    }

    public static long HeaderLength(int lastIndex) => HeaderSize + 4L * (lastIndex + 1L);

    /// <summary>Returns where a record's header holds the offset of a member.</summary>
    internal static int OffsetPosition(int index) => HeaderSize + 4 * index;

    /// <summary>Enlarges the buffer if it cannot hold <paramref name="length"/> bytes at <paramref name="offset"/>.</summary>
    public static void Grow(ref byte[] bytes, int offset, int length)
    {
        var needed = checked(offset + length);
        if (bytes.Length >= needed)
            return;
        var doubled = Math.Clamp(bytes.Length * 2L, MinBufferSize, Array.MaxLength);
        Array.Resize(ref bytes, Math.Max(needed, (int)doubled));
    }

    public static void Require(ArraySegment<byte> bytes, int offset, int length)
    {
        if (offset < 0 || offset > bytes.Count - length)
            throw new InvalidDataException($"A value of {length} bytes at {offset} lies outside its record of {bytes.Count} bytes.");
    }

    internal static T ReadRaw<T>(ArraySegment<byte> bytes, int offset) where T : unmanaged
    {
        Require(bytes, offset, Unsafe.SizeOf<T>());
        return MemoryMarshal.Read<T>(bytes.AsSpan(offset));
    }

    internal static int WriteRaw<T>(ref byte[] bytes, int offset, T value) where T : unmanaged
    {
        Grow(ref bytes, offset, Unsafe.SizeOf<T>());
        MemoryMarshal.Write(bytes.AsSpan(offset), value);
        return Unsafe.SizeOf<T>();
    }
}
