namespace LocalServer;

/// <summary>Explains why the save database cannot be opened or written.</summary>
public sealed class StoreException(StoreTrouble trouble, string path, Exception? cause = null) : Exception($"{path}: {trouble}", cause)
{
    public StoreTrouble Trouble { get; } = trouble;
    public string Path { get; } = path;
}
