using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace VYRShareLib;

/// <summary>
/// Reads the fields of an encoded message. Checks each length against the remaining bytes before anything is allocated,
/// and throws a <see cref="WireFormatException"/> for a malformed body.
/// </summary>
public ref struct WireReader(ReadOnlySpan<byte> body)
{
    /// <summary>Lowest bits of a field's header, which hold its <see cref="WireType"/>. The rest is the field's number.</summary>
    internal const int TypeBits = 3;

    const int DeepestNesting = 64;

    /// <summary>Greatest length of a 32-bit varint in bytes, with 7 bits in each.</summary>
    const int LongestNumber32 = 5;

    /// <summary>Greatest length of a 64-bit varint in bytes, with 7 bits in each.</summary>
    const int LongestNumber64 = 10;

    readonly ReadOnlySpan<byte> _body = body;
    int _at;
    int _end = body.Length;
    int _depth;
    int _field;
    WireType _type;

    /// <summary>Moves to the next field and returns its number, or 0 at the end of the body or sub-message.</summary>
    public int Next()
    {
        if (_at >= _end)
            return 0;
        uint header = _body[_at];
        if (header < 0x80)
            _at++;
        else
            header = LongNumber32();
        _type = (WireType)(header & ((1 << TypeBits) - 1));
        _field = (int)(header >> TypeBits);
        if (_field == 0)
            throw Malformed("field number 0");
        return _field;
    }

    public int Int32() => _type switch
    {
        WireType.Varint => SignedNumber32(),
        WireType.Fixed32 => (int)Fixed32(),
        WireType.Fixed64 => Narrow((long)Fixed64(), int.MinValue, int.MaxValue),
        _ => throw WrongType(),
    };

    public long Int64() => _type switch
    {
        WireType.Varint => (long)Number64(),
        WireType.Fixed32 => (int)Fixed32(),
        WireType.Fixed64 => (long)Fixed64(),
        _ => throw WrongType(),
    };

    public uint UInt32() => _type switch
    {
        WireType.Varint => Number32(),
        WireType.Fixed32 => Fixed32(),
        WireType.Fixed64 => Narrow(Fixed64()),
        _ => throw WrongType(),
    };

    public ulong UInt64() => _type switch
    {
        WireType.Varint => Number64(),
        WireType.Fixed32 => Fixed32(),
        WireType.Fixed64 => Fixed64(),
        _ => throw WrongType(),
    };

    // Int16 and SByte do not check the lower bound: as in other versions of client and server, a number that is too small keeps only its low bits.
    public short Int16() => (short)Narrow(Int32(), int.MinValue, short.MaxValue);
    public ushort UInt16() => (ushort)Narrow(UInt32(), 0, ushort.MaxValue);
    public byte Byte() => (byte)Narrow(UInt32(), 0, byte.MaxValue);
    public sbyte SByte() => (sbyte)Narrow(Int32(), int.MinValue, sbyte.MaxValue);

    public bool Bool() => UInt32() switch { 0 => false, 1 => true, _ => throw OutOfRange() };

    public float Single()
    {
        if (_type == WireType.Fixed32)
            return BitConverter.UInt32BitsToSingle(Fixed32());
        var value = Double();
        var narrow = (float)value;
        return float.IsInfinity(narrow) && !double.IsInfinity(value) ? throw OutOfRange() : narrow;
    }

    public double Double() => _type switch
    {
        WireType.Fixed64 => BitConverter.UInt64BitsToDouble(Fixed64()),
        WireType.Fixed32 => BitConverter.UInt32BitsToSingle(Fixed32()),
        _ => throw WrongType(),
    };

    public string String()
    {
        var length = Length();
        var value = Encoding.UTF8.GetString(_body.Slice(_at, length));
        _at += length;
        return value;
    }

    public DateTime DateTime()
    {
        Time(out var amount, out var scale);
        return WireTime.TryJoin(amount, scale, out DateTime time) ? time : throw Malformed($"time of {amount} in scale {scale}");
    }

    public TimeSpan TimeSpan()
    {
        Time(out var amount, out var scale);
        return WireTime.TryJoin(amount, scale, out TimeSpan span) ? span : throw Malformed($"time span of {amount} in scale {scale}");
    }

    /// <summary>Enters the sub-message of this field. Pass the result to <see cref="Leave"/>.</summary>
    public int Enter()
    {
        var length = Length(); // throws if the rest of the message is shorter
        IncreaseDepth(); // throws if the messages are nested too deeply
        var outer = _end;
        _end = _at + length;
        return outer;
    }

    /// <summary>Leaves a sub-message that was read to its end.</summary>
    public void Leave(int outer)
    {
        _depth--;
        _end = outer;
    }

    // Results of Elements for a field with a single number.
    const int OneElement = -1;
    const int NoElement = -2;

    /// <summary>
    /// Begins to read a list of numbers. The field holds one number, or several packed ones in the layout of <paramref name="type"/>.
    /// Pass the result to <see cref="Element"/>.
    /// </summary>
    public int Elements(WireType type)
    {
        if (_type != WireType.Length)
            return OneElement;
        var length = Length();
        var outer = _end;
        _end = _at + length;
        _type = type;
        return outer;
    }

    /// <summary>Whether the field holds one more number, which the caller must then read.</summary>
    /// <param name="state"><see cref="OneElement"/> or <see cref="NoElement"/>; for packed numbers the end of the surrounding message.</param>
    public bool Element(ref int state)
    {
        if (state == OneElement)
        {
            state = NoElement;
            return true;
        }
        if (state == NoElement)
            return false;
        if (_at < _end)
            return true;
        // Continues with the surrounding message.
        _end = state;
        return false;
    }

    /// <summary>Returns the elements of the array, followed by the received ones.</summary>
    public static T[] Append<T>(T[]? array, List<T> elements) => [.. array ?? [], .. elements];

    public void Skip()
    {
        switch (_type)
        {
            case WireType.Varint: Number64(); break;
            case WireType.Fixed64: Fixed64(); break;
            case WireType.Length: SkipLength(); break;
            case WireType.StartGroup: SkipGroup(); break;
            case WireType.Fixed32: Fixed32(); break;
            default: throw WrongType();
        }
    }

    public readonly WireFormatException Undeclared(string name, int number) =>
        Located($"No {name} enum is mapped to the wire-value {number}");

    public readonly WireFormatException Malformed(string what) => Located($"Malformed body: {what} in field {_field}");

    readonly WireFormatException WrongType() => Malformed($"unexpected wire type {_type}");
    readonly WireFormatException OutOfRange() => Malformed("number out of range");
    readonly WireFormatException Truncated() => Malformed("body ends too early");

    readonly WireFormatException Located(string text)
    {
        var error = new WireFormatException(text);
        error.Data["protoSource"] = $"tag={_field}; wire-type={_type}; offset={_at}; depth={_depth}";
        return error;
    }

    void Time(out long amount, out int scale)
    {
        amount = 0;
        scale = 0;
        if (_type == WireType.Fixed64)
        {
            amount = (long)Fixed64();
            scale = WireTime.TickScale;
            return;
        }
        var outer = Enter();
        for (var field = Next(); field != 0; field = Next())
        {
            if (field == 1)
            {
                if (_type != WireType.Varint)
                    throw WrongType();
                var zigzag = Number64();
                amount = (long)(zigzag >> 1) ^ -(long)(zigzag & 1);
            }
            else if (field == 2)
            {
                scale = Int32();
            }
            else
            {
                Skip();
            }
        }
        Leave(outer);
    }

    void IncreaseDepth()
    {
        _depth++;
        if (_depth > DeepestNesting)
            throw Malformed("nested too deeply");
    }

    void SkipLength()
    {
        var length = Length();
        _at += length;
    }

    void SkipGroup()
    {
        var group = _field;
        IncreaseDepth();
        while (true)
        {
            if (Next() == 0)
                throw Truncated();
            if (_type == WireType.EndGroup)
                break;
            Skip();
        }
        if (_field != group)
            throw Malformed($"end of a group other than {group}");
        _depth--;
    }

    readonly int Narrow(long value, int least, int most) =>
        value >= least && value <= most ? (int)value : throw OutOfRange();

    readonly uint Narrow(ulong value) => value <= uint.MaxValue ? (uint)value : throw OutOfRange();

    int Length()
    {
        if (_type != WireType.Length)
            throw WrongType();
        var length = Number32();
        return length <= (uint)(_end - _at) ? (int)length : throw Truncated();
    }

    uint Fixed32()
    {
        if (_end - _at < sizeof(uint))
            throw Truncated();
        var value = BinaryPrimitives.ReadUInt32LittleEndian(_body[_at..]);
        _at += sizeof(uint);
        return value;
    }

    ulong Fixed64()
    {
        if (_end - _at < sizeof(ulong))
            throw Truncated();
        var value = BinaryPrimitives.ReadUInt64LittleEndian(_body[_at..]);
        _at += sizeof(ulong);
        return value;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    uint Number32() => IsSingleByte ? TakeByte() : LongNumber32();

    uint LongNumber32()
    {
        var value = LongNumber64(out var size);
        return size <= LongestNumber32 ? Narrow(value) : throw OutOfRange();
    }

    /// <summary>A negative number takes ten bytes, or five if the sender cut it to 32 bits.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    int SignedNumber32()
    {
        if (IsSingleByte)
            return TakeByte();
        var value = LongNumber64(out var size);
        var is32Bits = size <= LongestNumber32 && value <= uint.MaxValue;
        var isNegative = size == LongestNumber64 && value >= unchecked((ulong)int.MinValue);
        return is32Bits || isNegative ? (int)value : throw OutOfRange();
    }

    ulong Number64() => IsSingleByte ? TakeByte() : LongNumber64(out _);

    /// <summary>Whether the next number takes one byte. Only the last byte of a number has its highest bit clear.</summary>
    readonly bool IsSingleByte => _at < _end && _body[_at] < 0x80;

    byte TakeByte()
    {
        var value = _body[_at];
        _at++;
        return value;
    }

    /// <summary>Reads a varint of up to 10 bytes. Each byte holds 7 bits, the lowest first.</summary>
    ulong LongNumber64(out int size)
    {
        ref var start = ref Unsafe.Add(ref MemoryMarshal.GetReference(_body), _at);
        var room = Math.Min(_end - _at, LongestNumber64);
        ulong value = 0;
        for (var i = 0; i < room; i++)
        {
            ulong part = Unsafe.Add(ref start, i);
            value |= (part & 0x7F) << (7 * i);
            if (part >= 0x80)
                continue;
            // The tenth byte has room for the 64th bit only.
            if (i == LongestNumber64 - 1 && part > 1)
                break;
            size = i + 1;
            _at += size;
            return value;
        }
        throw room < LongestNumber64 ? Truncated() : OutOfRange();
    }
}
