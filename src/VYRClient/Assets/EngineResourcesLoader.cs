/*
 * Serves single tables through the registered asset sources, but reads groups of tables straight
 * from the Resources folder beside the program.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Reads tables that ship with the program.</summary>
public class EngineResourcesLoader : IDataLoader
{
    static string ResourcesFolder => Path.Combine(AppContext.BaseDirectory, "Resources");

    /// <summary>Returns the text of a resource. The path must have an extension, which is ignored.</summary>
    public string ToStringFromFile(string dataFilePath)
    {
        // Cuts at the last dot only: "a/b.c.csv" becomes "a/b.c". Without a dot, the index is -1
        // and the slice throws.
        var name = dataFilePath[..dataFilePath.LastIndexOf('.')];
        var text = Engine.Assets.Load<TextAsset>(name);
        return text != null ? text.Text : throw new FileNotFoundException($"There is no text resource {name}");
    }

    /// <summary>
    /// Each row holds the name without extension, then the text. Ordinal sorting keeps the order
    /// independent of file system and culture. A missing folder throws.
    /// </summary>
    public string[][] ToStringFromFiles(string dataFilePath, string searchPattern) =>
        Directory.GetFiles(Path.Combine(ResourcesFolder, dataFilePath), searchPattern.Length > 0 ? searchPattern : "*")
            .Order(StringComparer.Ordinal)
            .Select(file => new[] { Path.GetFileNameWithoutExtension(file), File.ReadAllText(file) })
            .ToArray();

    public byte[] ToBytesFromFile(string dataFilePath) => throw new NotSupportedException("Text resources have no bytes");

    public bool FileExists(string dataFilePath) => throw new NotSupportedException("Text resources are not asked for");
}
