using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The game's real tables, read from their sources. Whoever loads them uninstalls the DataManager at the end.</summary>
static class GameTables
{
    static readonly string Folder = Path.Combine(LooseContent.Find()!, "tables");

    public static void Load()
    {
        DataManager.Reinstall();
        DataManager.Loader = new Sources();
        var tables = DataManager.Instance;
        tables.InitLoaders(eServerType.None);
        tables.InitLoadersEtc(eServerType.None);
        tables.InitLoaderInstance();
        tables.ReadDatas(Folder, eServerType.None);
        tables.ConnectDatasCommon();
    }

    /// <summary>The same from the files that the content builder made, as the game reads them. The ground of the zones comes with them.</summary>
    public static void LoadBuilt()
    {
        DataManager.Reinstall();
        LoadingManager.ReadTables();
    }

    /// <summary>A table that nobody has written yet is empty.</summary>
    sealed class Sources : IDataLoader
    {
        readonly DataLoader _files = new();

        public string[][] ToStringFromFiles(string path, string pattern) => Directory.Exists(path) ? _files.ToStringFromFiles(path, pattern) : [];
        public string? ToStringFromFile(string path) => FileExists(path) ? _files.ToStringFromFile(path) : null;
        public byte[]? ToBytesFromFile(string path) => _files.ToBytesFromFile(path);
        public bool FileExists(string path) => _files.FileExists(path);
    }
}
