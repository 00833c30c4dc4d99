namespace LocalServer;

/// <summary>The store cannot be used as it is, and nothing was changed.</summary>
public sealed class StoreException(StoreTrouble trouble, string path, Exception? cause = null) : Exception($"{path}: {trouble}", cause)
{
    public StoreTrouble Trouble { get; } = trouble;
    public string Path { get; } = path;
}
