using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The whole client and its servers in one process. They step in turn; every message travels as bytes.</summary>
public abstract class ServedGame : UIGame
{
    protected ServedGame()
    {
        GameTables.Load();
        Servers = new LocalServers(new ServerOptions { Folder = StoredData.Folder },
            new ServerLog { Info = static text => Log.Info(text), Error = static text => Log.Error(text) });
        Pipe = new ServerPipe(Servers);
        FrameLoop.Stepping += Servers.Step;
    }

    protected LocalServers Servers { get; }
    protected ServerPipe Pipe { get; }

    public override void Dispose()
    {
        Pipe.Dispose();
        Servers.Dispose();
        base.Dispose();
        DataManager.Uninstall();
        GC.SuppressFinalize(this);
    }
}
