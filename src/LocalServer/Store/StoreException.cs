namespace LocalServer;

/// <summary>Thrown when the file of the save database cannot be opened or written. The file was not changed.</summary>
public sealed class StoreException(StoreTrouble trouble, string path, Exception? cause = null) : Exception($"{path}: {trouble}", cause)
{
    public StoreTrouble Trouble { get; } = trouble;
    public string Path { get; } = path;
}
