namespace Engine;

/// <summary>Converts files to assets, by their extension.</summary>
public static class AssetKinds
{
    public delegate Asset Reader(string name, byte[] bytes);

    static readonly Dictionary<string, Reader> Readers = new(StringComparer.OrdinalIgnoreCase)
    {
        [".png"] = PngReader.Read,
        [".wav"] = static (name, bytes) => new AudioClip(name, bytes),
        [".ogg"] = static (name, bytes) => new AudioClip(name, bytes),
        [".xml"] = ReadXml,
        [".mat"] = static (name, bytes) => MaterialReader.Read(name, new TextAsset(name, bytes).Text),
        [GraphAsset.Extension] = static (name, bytes) => new GraphAsset(name, new TextAsset(name, bytes).Text),
        [".glb"] = ModelReader.Read,
        [".clip"] = static (name, bytes) => ClipReader.Read(name, new TextAsset(name, bytes).Text),
    };

    /// <summary>Converts a file to the asset type of its extension. Unknown extensions give a <see cref="TextAsset"/>.</summary>
    public static Asset Read(string file, byte[] bytes)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        return Readers.TryGetValue(Path.GetExtension(file), out var reader) ? reader(name, bytes) : new TextAsset(name, bytes);
    }

    /// <summary>Returns a template, or a plain text asset if the file has an XML declaration, which templates never have.</summary>
    static Asset ReadXml(string name, byte[] bytes)
    {
        var file = new TextAsset(name, bytes);
        return file.Text.StartsWith("<?xml", StringComparison.Ordinal) ? file : new Template(name, file.Text);
    }
}
