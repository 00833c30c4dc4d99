using System.Net.Sockets;
using LocalServer.Patch;

namespace LocalServer;

/// <summary>
/// The servers of one machine. They work only while they are stepped, so that a game or a test on the same thread sees
/// them stand still in between.
/// </summary>
public sealed class LocalServers : IDisposable
{
    public LocalServers(ServerOptions options, ServerLog? log = null)
    {
        Options = options;
        Log = log ?? new ServerLog();
        Clock = new ServerClock(options.UtcStart);
        Accounts = new AccountStore(Path.Combine(options.Folder, "accounts"), Log);
        Keys = new SessionKeys(this);
        Login = new LoginServer(this);
        Game = new GameServer(this);
    }

    public ServerOptions Options { get; }
    public ServerLog Log { get; }
    public ServerClock Clock { get; }
    public AccountStore Accounts { get; }
    public SessionKeys Keys { get; }
    public LoginServer Login { get; }
    public GameServer Game { get; }

    /// <summary>Hands out the game's content, where there is any.</summary>
    public PatchServer? Patch { get; private set; }

    /// <summary>Takes connections from this machine. False when other servers hold the ports already.</summary>
    public bool Listen()
    {
        try
        {
            Login.Port.Listen();
            Game.Port.Listen();
            if (Options.Content is { } content)
                Patch = new PatchServer(content, Options.PatchPort) { LoginServer = Options.Address, LoginServerPort = Login.Port.Number };
            return true;
        }
        catch (SocketException error) when (error.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            return false;
        }
    }

    public void Step(float seconds)
    {
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        Login.Step();
        Game.Step();
    }

    public void Dispose()
    {
        Login.Port.Dispose();
        Game.Port.Dispose();
        Patch?.Dispose();
    }
}
