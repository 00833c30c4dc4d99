namespace VYRShareLib;

/// <summary>
/// Growing storage with a position. Emptying it keeps the storage, so that a pooled one allocates nothing;
/// whatever is skipped over reads as zero.
/// </summary>
public sealed class ByteStream(int capacity = 2048)
{
    byte[] _storage = new byte[capacity];
    int _length;
    int _position;

    /// <summary>The storage itself; it may be longer than <see cref="Length"/>.</summary>
    public byte[] Storage => _storage;

    public Span<byte> Written => _storage.AsSpan(0, _length);

    public int Length
    {
        get => _length;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegative(value);
            Reserve(value);
            if (value > _length)
                Array.Clear(_storage, _length, value - _length);
            _length = value;
            _position = Math.Min(_position, value);
        }
    }

    /// <summary>May lie beyond the end: the next write fills the gap with zeros.</summary>
    public int Position
    {
        get => _position;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegative(value);
            _position = value;
        }
    }

    public void Write(ReadOnlySpan<byte> bytes)
    {
        FillGap();
        Reserve(_position + bytes.Length);
        bytes.CopyTo(_storage.AsSpan(_position));
        _position += bytes.Length;
        _length = Math.Max(_length, _position);
    }

    /// <summary>Makes the storage at least this long.</summary>
    internal void Reserve(int size)
    {
        if (size > _storage.Length)
            Array.Resize(ref _storage, (int)Math.Min(Array.MaxLength, Math.Max(size, _storage.Length * 2L)));
    }

    internal void FillGap()
    {
        if (_position > _length)
            Length = _position;
    }

    /// <summary>Takes over what was written straight into the storage, up to <paramref name="end"/>.</summary>
    internal void Commit(int end)
    {
        _length = Math.Max(_length, end);
        _position = end;
    }
}
