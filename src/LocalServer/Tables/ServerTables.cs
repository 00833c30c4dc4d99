using VYRShareLib;

namespace LocalServer;

/// <summary>Game data tables and navmeshes of the servers, separate from the client's. Never change the rows: all servers share them.</summary>
public static class ServerTables
{
    static readonly DataManager Tables = new() { OwnLoader = new TableFiles() };
    static Task? _reading;

    /// <summary>All tables. The getter waits until they are loaded.</summary>
    public static DataManager All
    {
        get
        {
            if (_reading is not { IsCompletedSuccessfully: true })
                StartReading().GetAwaiter().GetResult();
            return Tables;
        }
    }

    public static ConfigConstant Constants => All.GetConfigConstatant();

    internal static PathFindManager Paths { get; } = new();

    /// <summary>Starts to load the tables in the background.</summary>
    internal static Task StartReading() => _reading ??= Task.Run(() => WithServerTables(Read));

    /// <summary>Starts to load navmeshes in the background, before bots need them.</summary>
    internal static Task StartReadingGround(IEnumerable<int> zoneIds) => Task.Run(() =>
    {
        // Waits for the tables, because loading them sets the navmesh folder.
        _ = All;
        WithServerTables(() =>
        {
            foreach (var id in zoneIds)
                Paths.GetNavMesh(id);
        });
    });

    /// <summary>The tables, which may still be loading. Use <see cref="All"/> to wait for them.</summary>
    internal static DataManager Registry => Tables;

    static void Read()
    {
        Tables.InitLoaders(eServerType.None);
        Tables.InitLoadersEtc(eServerType.None);
        Tables.InitLoader_Server();
        Tables.CreateLoader<LoaderSpawn>(connectPriority: 0);
        Tables.CreateLoader<LoaderWayPoint>(connectPriority: 0);
        Tables.CreateLoader<LoaderSyncEvent>(connectPriority: 0);
        Tables.CreateLoader<LoaderSyncEventTask>(connectPriority: 0);
        Tables.InitLoaderInstance();
        Tables.ReadDatas(TableFiles.Folder, eServerType.None);
        Tables.ConnectDatasCommon();
        // Skips LoaderSpawn, which would load all navmeshes, and LoaderSkillSequence, which would log errors.
        foreach (var loader in Tables.enumLoaders.Values.Where(loader => loader is not (LoaderSpawn or LoaderSkillSequence)))
            loader.ConnectServer();
        Paths.InitDataPath(TableFiles.Root);
        if (Tables.ErrorTracker.Lines.Any())
            throw new TableSourceException(string.Join('\n', Tables.ErrorTracker.Lines));
    }

    /// <summary>Runs an action in which the shared library uses the servers' tables, not the client's.</summary>
    static void WithServerTables(Action act)
    {
        DataManager.ThreadOverride = Tables;
        PathFindManager.ThreadOverride = Paths;
        try
        {
            act();
        }
        finally
        {
            DataManager.ThreadOverride = null;
            PathFindManager.ThreadOverride = null;
        }
    }
}
