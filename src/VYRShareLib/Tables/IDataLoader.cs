namespace VYRShareLib;

/// <summary>Where loaders read their files: a directory on a server or a tool, the asset bundles in the client.</summary>
public interface IDataLoader
{
    /// <summary>The name without extension and the whole text of each matching file of a directory.</summary>
    string[][] ToStringFromFiles(string dataFilePath, string searchPattern);

    string? ToStringFromFile(string dataFilePath);
    byte[]? ToBytesFromFile(string dataFilePath);
    bool FileExists(string dataFilePath);
}
