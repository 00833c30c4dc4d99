using System.Buffers.Binary;
using static VYRShareLib.PacketHeader;

namespace VYRShareLib;

/// <summary>One frame: the header, then the encoded message.</summary>
public class Packet
{
    public readonly ByteStream bodyStream = new();

    public Packet() { }

    /// <summary>Ignores <paramref name="size"/>: all packets start with a storage of the same size.</summary>
    public Packet(int size) => _ = size;

    public Packet(ushort type) => this.type = type;

    public Packet(byte[] data, int start, int length)
    {
        if (length > 0)
            bodyStream.Write(data.AsSpan(start, length));
    }

    public int position
    {
        get => bodyStream.Position;
        set => bodyStream.Position = value;
    }

    public int streamLength => bodyStream.Length;

    /// <summary>The storage itself, which is longer than the frame.</summary>
    public byte[] buffer => bodyStream.Storage;

    /// <summary>A copy of the frame's bytes.</summary>
    public byte[] array => bodyStream.Written.ToArray();

    /// <summary>The encoded message, without the header.</summary>
    public ReadOnlySpan<byte> body => bodyStream.Written[Math.Min(HEADER_SIZE, streamLength)..];

    public int packetLength
    {
        get => HasLength ? BinaryPrimitives.ReadInt32LittleEndian(buffer.AsSpan(HEADER_LENGTH_POSITION)) : 0;
        set
        {
            Span<byte> bytes = stackalloc byte[HEADER_LENGTH_SIZE];
            BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
            WriteAt(HEADER_LENGTH_POSITION, bytes);
        }
    }

    public ushort type
    {
        get => Read(HEADER_TYPE_POSITION);
        set => Write(HEADER_TYPE_POSITION, value);
    }

    public ushort seq
    {
        get => Read(HEADER_SEQ_POSITION);
        set => Write(HEADER_SEQ_POSITION, value);
    }

    public byte crc => HasLength ? buffer[HEADER_CRC_POSITION] : (byte)0;
    public byte enc => HasLength ? buffer[HEADER_ENC_POSITION] : (byte)0;

    bool HasLength => streamLength >= HEADER_LENGTH_SIZE;

    /// <summary>Appends <paramref name="length"/> bytes of the data. Does nothing if they lie outside of it.</summary>
    /// <param name="write_pos">Index of the first byte to copy from the data.</param>
    public void Add(byte[]? data, int write_pos, int length)
    {
        if (data == null || length <= 0 || write_pos < 0 || length > data.Length - write_pos)
            return;
        position = streamLength; // Write overwrites from the position on
        bodyStream.Write(data.AsSpan(write_pos, length));
    }

    /// <summary>Removes the bytes before <see cref="position"/>.</summary>
    public void ReadBufferRemove()
    {
        var rest = Math.Max(0, bodyStream.Length - position);
        // buffer is the storage of bodyStream.
        buffer.AsSpan(bodyStream.Length - rest, rest).CopyTo(buffer);
        bodyStream.Length = rest;
        position = 0;
    }

    public virtual void Reset() => bodyStream.Length = 0;

    public void OnReset() => bodyStream.Length = 0;

    /// <summary>Writes the frame's length into its header. If the frame is shorter than a header, fills it up with zeros first.</summary>
    public void MakeHeader()
    {
        if (streamLength < HEADER_SIZE)
            bodyStream.Length = HEADER_SIZE;
        packetLength = streamLength;
    }

    public void MakeHeader(ushort type)
    {
        this.type = type;
        MakeHeader();
    }

    ushort Read(int at) => HasLength ? BinaryPrimitives.ReadUInt16LittleEndian(buffer.AsSpan(at)) : (ushort)0;

    void Write(int at, ushort value)
    {
        Span<byte> bytes = stackalloc byte[sizeof(ushort)];
        BinaryPrimitives.WriteUInt16LittleEndian(bytes, value);
        WriteAt(at, bytes);
    }

    /// <summary>Overwrites a part of the header, and moves <see cref="position"/> behind it.</summary>
    void WriteAt(int at, ReadOnlySpan<byte> bytes)
    {
        position = at;
        bodyStream.Write(bytes);
    }
}
