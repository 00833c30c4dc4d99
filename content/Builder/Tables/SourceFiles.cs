/*
 * Lets a loader that asks for client paths read the table sources instead, by rewriting the path
 * before passing the call on.
 */
using VYRShareLib;

namespace Builder.Tables;

/// <summary>Redirects paths in <see cref="ClientDirectory"/> to the folder of the table sources.</summary>
sealed class SourceFiles(string sources) : IDataLoader
{
    public const string ClientDirectory = "Data/Table";

    readonly DataLoader files = new();

    /// <summary>
    /// A missing folder gives an empty array, so the loader sees no files.
    /// </summary>
    public string[][] ToStringFromFiles(string dataFilePath, string searchPattern) =>
        Directory.Exists(Find(dataFilePath)) ? files.ToStringFromFiles(Find(dataFilePath), searchPattern) : [];

    public string? ToStringFromFile(string dataFilePath) => FileExists(dataFilePath) ? files.ToStringFromFile(Find(dataFilePath)) : null;

    public byte[]? ToBytesFromFile(string dataFilePath) => files.ToBytesFromFile(Find(dataFilePath));

    public bool FileExists(string dataFilePath) => files.FileExists(Find(dataFilePath));

    /// <summary>
    /// With this, "data/table/itemdata.json" becomes the sources folder plus "/itemdata.json";
    /// paths outside the client directory stay unchanged.
    /// </summary>
    string Find(string path) => path.StartsWith(ClientDirectory, StringComparison.OrdinalIgnoreCase) ? sources + path[ClientDirectory.Length..] : path;
}
