using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace VYRShareLib;

/// <summary>Writes the fields of a message directly into a stream's storage, from its position on.</summary>
public ref struct WireWriter
{
    /// <summary>Greatest length in bytes of a field header (5) and a varint (10).</summary>
    const int LongestHeaderAndNumber = 15;

    /// <summary>Number of characters up to which a text's length always fits one byte, as each takes up to 3 bytes.</summary>
    const int ShortText = 0x7F / 3;

    readonly ByteStream _stream;
    readonly int _start;
    Span<byte> _storage;
    int _at;

    public WireWriter(ByteStream stream)
    {
        stream.FillGap();
        _stream = stream;
        _storage = stream.Storage;
        _start = stream.Position;
        _at = _start;
    }

    /// <summary>Bytes written so far.</summary>
    public readonly int Position => _at - _start;

    /// <summary>Adds the written bytes to the stream, which stays unchanged until then.</summary>
    public readonly void Finish() => _stream.Commit(_at);

    public void Int32(int field, int value) => Varint(field, (ulong)value);
    public void Int64(int field, long value) => Varint(field, (ulong)value);
    public void UInt64(int field, ulong value) => Varint(field, value);
    public void Bool(int field, bool value) => Varint(field, value ? 1u : 0u);

    public void Enum(int field, int number, bool declared, string name)
    {
        if (!declared)
        {
            // The error reports the position behind the header.
            Reserve(LongestHeaderAndNumber);
            Header(field, WireType.Varint);
            throw new WireFormatException($"No wire-value is mapped to the enum {name}.{number} at position {Position}");
        }
        Varint(field, (ulong)number);
    }

    public void Single(int field, float value)
    {
        Reserve(LongestHeaderAndNumber);
        Header(field, WireType.Fixed32);
        BinaryPrimitives.WriteSingleLittleEndian(_storage[_at..], value);
        _at += sizeof(float);
    }

    public void Double(int field, double value)
    {
        Reserve(LongestHeaderAndNumber);
        Header(field, WireType.Fixed64);
        BinaryPrimitives.WriteDoubleLittleEndian(_storage[_at..], value);
        _at += sizeof(double);
    }

    public void String(int field, string? value)
    {
        if (value is null)
            throw NullElement(field);
        if (value.Length <= ShortText)
        {
            // Up to 3 bytes for each char, so that the length fits into one byte.
            Reserve(LongestHeaderAndNumber + value.Length * 3);
            Header(field, WireType.Length);
            var written = Encoding.UTF8.GetBytes(value, _storage[(_at + 1)..]);
            Here = (byte)written;
            _at += 1 + written;
        }
        else
        {
            var length = Encoding.UTF8.GetByteCount(value);
            Reserve(LongestHeaderAndNumber + length);
            Header(field, WireType.Length);
            Number((uint)length);
            _at += Encoding.UTF8.GetBytes(value, _storage[_at..]);
        }
    }

    public void DateTime(int field, DateTime value) => Time(field, WireTime.Split(value));
    public void TimeSpan(int field, TimeSpan value) => Time(field, WireTime.Split(value));

    /// <summary>Begins a sub-message. Pass the result to <see cref="End"/>.</summary>
    public int Begin(int field)
    {
        Reserve(LongestHeaderAndNumber);
        Header(field, WireType.Length);
        _at++; // for a length of one byte, which End writes; it moves the content if the length needs more
        return _at;
    }

    /// <summary>Ends a sub-message and writes its length before it. A length of more than one byte moves the content.</summary>
    public void End(int begin)
    {
        var length = _at - begin;
        if (length >= 0x80)
        {
            var more = VarintSize((uint)length) - 1;
            Reserve(more);
            _storage.Slice(begin, length).CopyTo(_storage[(begin + more)..]);
            _at = begin - 1;
            Number((uint)length);
            _at += length;
        }
        else
        {
            _storage[begin - 1] = (byte)length;
        }
    }

    public static WireFormatException UnexpectedSubtype(object? value, string expected) => new(value is null
        ? $"A list or dictionary of {expected} holds null, which cannot be encoded"
        : $"Unexpected subtype: {value.GetType()} is not registered under {expected}");

    static WireFormatException NullElement(int field) => new($"A list in field {field} holds null, which cannot be encoded");

    void Time(int field, (long Amount, int Scale) time)
    {
        var begin = Begin(field);
        var zigzag = (time.Amount << 1) ^ (time.Amount >> 63);
        if (time.Amount != 0)
            Varint(1, (ulong)zigzag);
        if (time.Scale != 0)
            Varint(2, (ulong)time.Scale);
        End(begin);
    }

    void Varint(int field, ulong value)
    {
        Reserve(LongestHeaderAndNumber);
        Header(field, WireType.Varint);
        Number(value);
    }

    /// <summary>The next byte to write, without a check of the bounds: the caller must have called <see cref="Reserve"/>.</summary>
    [UnscopedRef]
    ref byte Here => ref Unsafe.Add(ref MemoryMarshal.GetReference(_storage), _at);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Header(int field, WireType type)
    {
        var header = ((uint)field << WireReader.TypeBits) | (uint)type;
        if (header < 0x80)
        {
            Here = (byte)header;
            _at++;
        }
        else
        {
            Number(header);
        }
    }

    /// <summary>Writes a varint: 7 bits in each byte, the lowest first. The caller must have called <see cref="Reserve"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Number(ulong value)
    {
        ref var start = ref Here;
        var count = 0;
        while (value >= 0x80)
        {
            Unsafe.Add(ref start, count) = (byte)(value | 0x80);
            value >>= 7;
            count++;
        }
        Unsafe.Add(ref start, count) = (byte)value;
        _at += count + 1;
    }

    static int VarintSize(uint value) => (BitOperations.Log2(value) / 7) + 1;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Reserve(int count)
    {
        if (_storage.Length - _at < count)
            Grow(count);
    }

    void Grow(int count)
    {
        _stream.Reserve(checked(_at + count));
        _storage = _stream.Storage;
    }
}
