using VYRShareLib;

namespace LocalServer;

/// <summary>The files behind the servers' tables: the sources in content/tables, and the ground and the graphs' steps that the builders made.</summary>
sealed class TableFiles : IDataLoader
{
    public const string Root = "data", Folder = Root + "/table";
    const string Ground = "/pathnodedata/";

    static readonly string Repository = FindRepository();

    public string[][] ToStringFromFiles(string path, string pattern) => Directory.Exists(Find(path)) ? new DataLoader().ToStringFromFiles(Find(path), pattern) : [];

    public string? ToStringFromFile(string path) => FileExists(path) ? File.ReadAllText(Find(path)) : null;

    public byte[]? ToBytesFromFile(string path) => FileExists(path) ? File.ReadAllBytes(Find(path)) : null;

    public bool FileExists(string path) => File.Exists(Find(path));

    static string Find(string path)
    {
        var inner = path[Folder.Length..];
        if (inner.StartsWith(LoaderSyncEvent.Folder, StringComparison.Ordinal))
            return $"{Repository}/artifacts/events";
        return inner.StartsWith(Ground, StringComparison.OrdinalIgnoreCase)
            ? $"{Repository}/artifacts/content/{Folder}{Ground}{inner[Ground.Length..]}"
            : $"{Repository}/content/tables{inner}";
    }

    static string FindRepository()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (Directory.Exists(Path.Combine(folder, "content", "tables", "GameData")))
                return folder;
        }
        throw new DirectoryNotFoundException($"There is no content/tables above {AppContext.BaseDirectory}");
    }
}
