using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace VYRShareLib;

/// <summary>
/// Reads fields of the binary navmesh, road and flight path files, all little-endian. Compares each count with the rest of the file
/// before anything is allocated, and throws if the file is too short.
/// </summary>
static class PathFileReading
{
    public static int ReadInt(this Stream stream)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        stream.ReadExactly(bytes);
        return BinaryPrimitives.ReadInt32LittleEndian(bytes);
    }

    public static uint ReadUInt(this Stream stream) => (uint)stream.ReadInt();

    public static float ReadFloat(this Stream stream) => BitConverter.Int32BitsToSingle(stream.ReadInt());

    public static bool ReadBool(this Stream stream)
    {
        Span<byte> value = stackalloc byte[1];
        stream.ReadExactly(value);
        return value[0] != 0;
    }

    public static Vector3 ReadVector3(this Stream stream) => new(stream.ReadFloat(), stream.ReadFloat(), stream.ReadFloat());

    public static DateTime ReadTime(this Stream stream)
    {
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        stream.ReadExactly(bytes);
        var ticks = BinaryPrimitives.ReadInt64LittleEndian(bytes);
        if (ticks < 0 || ticks > DateTime.MaxValue.Ticks)
            throw new InvalidDataException($"{ticks} ticks is not a valid time");
        return new DateTime(ticks);
    }

    /// <summary>Reads the number of entries that follow. Throws if the file is too short for them.</summary>
    public static int ReadCount(this Stream stream, int leastBytesOfEntry)
    {
        var count = stream.ReadInt();
        Check(stream, count, leastBytesOfEntry);
        return count;
    }

    /// <summary>Reads UTF-16 text after its length in characters.</summary>
    public static string ReadWideText(this Stream stream) => ReadText(stream, stream.ReadCount(2) * 2, Encoding.Unicode);

    /// <summary>Reads UTF-8 text after its length in bytes.</summary>
    public static string ReadText(this Stream stream, int maxBytes = int.MaxValue)
    {
        var length = stream.ReadCount(leastBytesOfEntry: 1);
        if (length > maxBytes)
            throw new InvalidDataException($"A text has {length} bytes, but at most {maxBytes} are allowed");
        return ReadText(stream, length, Encoding.UTF8);
    }

    static string ReadText(Stream stream, int bytes, Encoding encoding)
    {
        var text = new byte[bytes];
        stream.ReadExactly(text);
        return encoding.GetString(text);
    }

    static void Check(Stream stream, int count, int leastBytesOfEntry)
    {
        if (count < 0 || (long)count * leastBytesOfEntry > stream.Length - stream.Position)
            throw new InvalidDataException($"{count} entries do not fit into the remaining {stream.Length - stream.Position} bytes");
    }
}
