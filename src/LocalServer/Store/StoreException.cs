namespace LocalServer;

/// <summary>Explains why the save database cannot be opened or written. Write errors after opening are not thrown, but passed to <see cref="Store.Failed"/>.</summary>
public sealed class StoreException(StoreTrouble trouble, string path, Exception? cause = null) : Exception($"{path}: {trouble}", cause)
{
    public StoreTrouble Trouble { get; } = trouble;
    public string Path { get; } = path;
}
