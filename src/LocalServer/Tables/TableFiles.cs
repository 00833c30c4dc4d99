using VYRShareLib;

namespace LocalServer;

/// <summary>Reads the servers' tables, navmeshes and scenario graphs from a folder beside or above the program.</summary>
sealed class TableFiles : IDataLoader
{
    public const string Root = "data", Folder = Root + "/table";
    const string Ground = "/pathnodedata/";

    static readonly string Built = FindBuilt();

    public string[][] ToStringFromFiles(string path, string pattern) => Directory.Exists(Find(path)) ? new DataLoader().ToStringFromFiles(Find(path), pattern) : [];

    public string? ToStringFromFile(string path) => FileExists(path) ? File.ReadAllText(Find(path)) : null;

    public byte[]? ToBytesFromFile(string path) => FileExists(path) ? File.ReadAllBytes(Find(path)) : null;

    public bool FileExists(string path) => File.Exists(Find(path));

    /// <summary>Returns a data file's path on disk. Writes the navmesh folder in lower case, because some callers use capitals.</summary>
    static string Find(string path)
    {
        var inner = path[Folder.Length..];
        return Built + (inner.StartsWith(Ground, StringComparison.OrdinalIgnoreCase) ? Ground + inner[Ground.Length..] : inner);
    }

    static string FindBuilt()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (Directory.Exists(Path.Combine(folder, Folder)))
                return Path.Combine(folder, Folder);
        }
        throw new DirectoryNotFoundException($"There is no {Folder} beside or above {AppContext.BaseDirectory}");
    }
}
