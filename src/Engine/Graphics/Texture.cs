namespace Engine;

/// <summary>A picture as RGBA rows from the top. The window uploads it when it first draws it and again when <see cref="Version"/> grows.</summary>
/// <param name="unpack">reads the pixels once more, for a picture that comes from a file</param>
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
    /// <summary>The colours are already multiplied with their alpha.</summary>
    public bool IsPremultiplied { get; init; }

    /// <summary>The same picture, whose file cannot say that its colours are multiplied already or that its fourth channel is no opacity.</summary>
    public Texture AsPremultiplied(bool repeats = false) => new(Name, Width, Height, Pixels, unpack) { IsPremultiplied = true, Repeats = repeats };

    /// <summary>Frees the pixels, now that the graphics card has them. Who asks for them again waits until they are unpacked.</summary>
    public void ReleasePixels()
    {
        if (unpack is not null && Version == 0)
            _pixels = null;
    }

    public void Changed() => Changed(0, Height);

    /// <summary>Only the rows from one up to another were drawn upon.</summary>
    public void Changed(int firstRow, int endRow)
    {
        _firstChanged = Math.Min(_firstChanged, firstRow);
        _endChanged = Math.Max(_endChanged, endRow);
        Version++;
    }

    /// <summary>The rows that changed since the last call, for whoever uploads them.</summary>
    public (int First, int End) TakeChangedRows()
    {
        var rows = _endChanged == 0 ? (0, Height) : (_firstChanged, _endChanged);
        _firstChanged = int.MaxValue;
        _endChanged = 0;
        return rows;
    }
}
