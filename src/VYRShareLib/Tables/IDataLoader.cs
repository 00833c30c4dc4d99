namespace VYRShareLib;

/// <summary>File access of the loaders: a directory for servers and tools, the asset bundles for the client.</summary>
public interface IDataLoader
{
    /// <summary>Returns name without extension and text of each matching file of a directory.</summary>
    string[][] ToStringFromFiles(string dataFilePath, string searchPattern);

    string? ToStringFromFile(string dataFilePath);
    byte[]? ToBytesFromFile(string dataFilePath);
    bool FileExists(string dataFilePath);
}
