namespace Engine;

/// <summary>An image as RGBA rows from the top. The window uploads it when it first draws it and again when <see cref="Version"/> grows.</summary>
/// <param name="unpack">reads the pixels again, for an image that comes from a file</param>
public sealed class Texture(string name, int width, int height, byte[] pixels, Func<byte[]>? unpack = null) : Asset
{
    byte[]? _pixels = pixels;
    int _firstChanged = int.MaxValue, _endChanged;

    public override string Name { get; set; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Pixels => _pixels ??= unpack!();
    public int Version { get; private set; }
    public bool Repeats { get; set; }
    /// <summary>Whether the colours are already multiplied with their alpha.</summary>
    public bool IsPremultiplied { get; init; }

    /// <summary>Returns the image marked as premultiplied: for files whose colours already are, or whose fourth channel is not opacity.</summary>
    public Texture AsPremultiplied(bool repeats = false) => new(Name, Width, Height, Pixels, unpack) { IsPremultiplied = true, Repeats = repeats };

    /// <summary>Frees the pixels once the graphics card has them. The next use of <see cref="Pixels"/> unpacks them again.</summary>
    public void ReleasePixels()
    {
        if (unpack is not null && Version == 0)
            _pixels = null;
    }

    public void Changed() => Changed(0, Height);

    /// <summary>Marks only the rows from <paramref name="firstRow"/> up to <paramref name="endRow"/> as changed.</summary>
    public void Changed(int firstRow, int endRow)
    {
        _firstChanged = Math.Min(_firstChanged, firstRow);
        _endChanged = Math.Max(_endChanged, endRow);
        Version++;
    }

    /// <summary>Returns the rows that changed since the last call, for the upload.</summary>
    public (int First, int End) TakeChangedRows()
    {
        // Returns all rows if none is marked, because another caller has already taken the changed ones.
        var rows = _endChanged == 0 ? (0, Height) : (_firstChanged, _endChanged);
        _firstChanged = int.MaxValue;
        _endChanged = 0;
        return rows;
    }
}
