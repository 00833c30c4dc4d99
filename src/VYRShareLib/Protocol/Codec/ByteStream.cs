namespace VYRShareLib;

/// <summary>
/// A buffer with a position, which grows as needed. Setting <see cref="Length"/> to 0 keeps the storage, so that a pooled
/// stream allocates nothing. Skipped bytes are 0.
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

    /// <summary>Position of the next write. If it is beyond the end, that write fills the gap with zeros.</summary>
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

    /// <summary>Grows the storage to at least <paramref name="size"/> bytes.</summary>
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

    /// <summary>Adds the bytes that were written directly into the storage, up to <paramref name="end"/>.</summary>
    internal void Commit(int end)
    {
        _length = Math.Max(_length, end);
        _position = end;
    }
}
