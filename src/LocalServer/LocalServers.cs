using LocalServer.Patch;
using VYRShareLib;

namespace LocalServer;

/// <summary>The login, game and patch servers. Login and game server run only within <see cref="Step"/>.</summary>
public sealed class LocalServers : IDisposable
{
    public LocalServers(ServerOptions options, ServerLog? log = null)
    {
        Options = options;
        Log = log ?? new ServerLog();
        Clock = new ServerClock(options.UtcStart);
        Random = new ThreadSafeRandom(options.Seed);
        Store = new Store(options.Folder, Log);
        Accounts = new AccountStore(Store);
        Keys = new SessionKeys(this);
        Login = new LoginServer(this);
        Game = new GameServer(this);
        ServerTables.StartReading();
        if (options.HasBots)
            ServerTables.StartReadingGround(BotRoster.Profiles.Select(profile => profile.ZoneId).Distinct());
    }

    public ServerOptions Options { get; }
    public ServerLog Log { get; }
    public ServerClock Clock { get; }

    /// <summary>Default source of random numbers, also for VYRShareLib. Positions and roaming use <see cref="World.Random"/>.</summary>
    public ThreadSafeRandom Random { get; }

    public Store Store { get; }
    public Outbox Outbox { get; } = new();
    public AccountStore Accounts { get; }
    public SessionKeys Keys { get; }
    public LoginServer Login { get; }
    public GameServer Game { get; }

    /// <summary>The patch server. Null before <see cref="Listen"/>, or if <see cref="ServerOptions.Content"/> is null.</summary>
    public PatchServer? Patch { get; private set; }

    /// <summary>Starts to accept connections from this machine.</summary>
    public void Listen()
    {
        Login.Port.Listen();
        Game.Port.Listen();
        if (Options.Content is { } content)
            Patch = new PatchServer(content, Options.PatchPort) { LoginServer = Options.Address, LoginServerPort = Login.Port.Number };
    }

    public void Step(float seconds)
    {
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        // Lets the game rules of VYRShareLib use the servers' tables, random numbers and clock.
        using var scope = new RuleScope(this);
        Login.Step();
        Game.Step(seconds);
        // Sends messages only after saving, so that clients never learn of unsaved changes.
        if (Store.Commit())
            Outbox.Deliver();
        else
            Outbox.CloseConnections();
    }

    /// <summary>Runs an action of a test or script, then saves and sends its changes.</summary>
    public void Run(Action act)
    {
        // Waits for the tables, which the game rules of VYRShareLib need.
        _ = ServerTables.All;
        using (new RuleScope(this)) act();
        Step(seconds: 0);
    }

    public void Dispose()
    {
        // Opens a rule scope, because saving a player uses game rules of VYRShareLib.
        using (new RuleScope(this))
        {
            foreach (var player in Game.Players.Where(player => player.IsInZone))
                player.Save();
        }
        // Closes the store before the ports, which is safe because only Step handles messages.
        Store.Dispose();
        Login.Port.Dispose();
        Game.Port.Dispose();
        Patch?.Dispose();
    }
}
