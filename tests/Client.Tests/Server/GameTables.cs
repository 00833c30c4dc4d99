using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Loads the game's real tables. A test that does so must call <c>DataManager.Uninstall</c> at its end.</summary>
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

    /// <summary>Loads the tables as the game does, from the files that the content builder made. The navmeshes of the zones are among them.</summary>
    public static void LoadBuilt()
    {
        DataManager.Reinstall();
        LoadingManager.ReadTables();
    }

    /// <summary>Reads tables from their sources. A table without a source is empty.</summary>
    sealed class Sources : IDataLoader
    {
        readonly DataLoader _files = new();

        public string[][] ToStringFromFiles(string path, string pattern) => Directory.Exists(path) ? _files.ToStringFromFiles(path, pattern) : [];
        public string? ToStringFromFile(string path) => FileExists(path) ? _files.ToStringFromFile(path) : null;
        public byte[]? ToBytesFromFile(string path) => _files.ToBytesFromFile(path);
        public bool FileExists(string path) => _files.FileExists(path);
    }
}
