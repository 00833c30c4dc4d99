namespace LocalServer;

/// <summary>
/// Explains why the file of the save database cannot be opened or written. Thrown at the start, and later passed to <see cref="Store.Failed"/>. The file was
/// not changed.
/// </summary>
public sealed class StoreException(StoreTrouble trouble, string path, Exception? cause = null) : Exception($"{path}: {trouble}", cause)
{
    public StoreTrouble Trouble { get; } = trouble;
    public string Path { get; } = path;
}
