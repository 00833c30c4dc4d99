using System.Buffers.Binary;

namespace VYRShareLib;

/// <summary>A batch of encoded records with a header that counts them.</summary>
public class BData
{
    public const int PACKET_BUFFER_SIZE = 2048;
    public const int HEADER_LENGTH_SIZE = 4;
    public const int HEADER_TYPE_SIZE = 2;
    public const int HEADER_COUNT_SIZE = 4;
    public const int HEADER_SIZE = HEADER_LENGTH_SIZE + HEADER_TYPE_SIZE + HEADER_COUNT_SIZE;
    public const int HEADER_SIZE_EXCEPTLENGTH = HEADER_SIZE - HEADER_LENGTH_SIZE;

    public byte[] header = new byte[HEADER_SIZE];
    public int _write_idx;
    public byte[] _buffer;

    public BData(int size = PACKET_BUFFER_SIZE) => _buffer = new byte[size];

    public int count
    {
        get => BinaryPrimitives.ReadInt32LittleEndian(header.AsSpan(HEADER_LENGTH_SIZE + HEADER_TYPE_SIZE));
        set => BinaryPrimitives.WriteInt32LittleEndian(header.AsSpan(HEADER_LENGTH_SIZE + HEADER_TYPE_SIZE), value);
    }

    public int space => _buffer.Length - _write_idx;

    public void WriteData(byte[] data)
    {
        // Resize keeps the bytes written so far and adds room for the new ones.
        if (space < data.Length)
            Resize(data.Length);
        data.CopyTo(_buffer, _write_idx);
        _write_idx += data.Length;
        count++; // number of records in the header
    }

    /// <summary>Resizes the buffer to the number of bytes written so far, plus <paramref name="dataLength"/>, plus 1.</summary>
    public void Resize(int dataLength) => Array.Resize(ref _buffer, dataLength + _write_idx + 1);
}
