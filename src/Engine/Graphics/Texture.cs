namespace Engine;

/// <summary>A picture as RGBA rows from the top. The window uploads it when it first draws it and again when <see cref="Version"/> grows.</summary>
public sealed class Texture(string name, int width, int height, byte[] pixels) : Asset
{
    public override string Name { get; set; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Pixels { get; } = pixels;
    public int Version { get; private set; }
    public bool IsSmooth { get; set; } = true;
    public bool Repeats { get; set; }

    public void Changed() => Version++;
}
