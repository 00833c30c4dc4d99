using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Runs the whole client and its servers in one process. They step in turn, and every message travels as bytes.</summary>
public abstract class ServedGame : UIGame
{
    readonly Action _loadTables;

    protected ServedGame(Action? loadTables = null)
    {
        _loadTables = loadTables ?? GameTables.Load;
        Start();
    }

    protected LocalServers Servers { get; private set; } = null!;
    protected ServerPipe Pipe { get; private set; } = null!;

    /// <summary>Start time of the servers' clock. Read at each start of the servers.</summary>
    protected virtual DateTime UtcStart => ServerOptions.SameNoon;
    protected virtual bool HasLiveEvents => false;
    protected virtual int ServerSeed => 0;

    /// <summary>Restarts client and servers. Only stored data survives.</summary>
    /// <param name="isKilled">whether both are killed: data that they would write at their end is lost</param>
    protected void StartOver(bool isKilled = false)
    {
        var left = isKilled ? Directory.GetFiles(UserFiles.Folder, "*", SearchOption.AllDirectories).ToDictionary(path => path, File.ReadAllBytes) : null;
        Pipe.Dispose();
        Servers.Dispose();
        if (left is not null)
        {
            foreach (var path in Directory.GetFiles(UserFiles.Folder, "*", SearchOption.AllDirectories))
                File.Delete(path);
            foreach (var (path, bytes) in left)
                File.WriteAllBytes(path, bytes);
        }
        App.Reset();
        SystemManager.ForgetSession();
        Start();
    }

    void Start()
    {
        _loadTables();
        var options = new ServerOptions
        {
            Folder = UserFiles.Folder, Token = QWAccountDesktop.Token, UtcStart = UtcStart, HasLiveEvents = HasLiveEvents, Seed = ServerSeed,
        };
        Servers = new LocalServers(options, new ServerLog { Info = static text => Log.Info(text), Error = static text => Log.Error(text) });
        Pipe = new ServerPipe(Servers);
        FrameLoop.Stepping += Servers.Step;
    }

    public override void Dispose()
    {
        Pipe.Dispose();
        Servers.Dispose();
        base.Dispose();
        DataManager.Uninstall();
        GC.SuppressFinalize(this);
    }
}
