using LocalServer.Patch;
using VYRShareLib;

namespace LocalServer;

/// <summary>
/// The login, game and patch servers of this machine. Login and game server run only within <see cref="Step"/>, so a game or a test on the same thread sees no
/// changes between two steps.
/// </summary>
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

    /// <summary>
    /// The servers' default source of random numbers, which the game rules of VYRShareLib also use. Random positions and roaming use
    /// <see cref="World.Random"/> instead, and session keys a secure source.
    /// </summary>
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
        // Until the end of this method, the game rules of VYRShareLib use the servers' tables, random numbers and clock.
        using var scope = new RuleScope(this);
        Login.Step();
        Game.Step(seconds);
        // Clients learn of a change only after it was saved.
        if (Store.Commit())
            Outbox.Deliver();
        else
            Outbox.CloseConnections();
    }

    /// <summary>Runs an action of a test or script on the servers. Then calls <see cref="Step"/>, which saves the changes and sends them to the clients.</summary>
    public void Run(Action act)
    {
        // Waits until the tables are loaded. The game rules of VYRShareLib would otherwise use them too early.
        _ = ServerTables.All;
        using (new RuleScope(this)) act();
        Step(seconds: 0);
    }

    public void Dispose()
    {
        // Saving a player uses game rules of VYRShareLib. Within the scope, these rules use the servers' tables.
        using (new RuleScope(this))
        {
            foreach (var player in Game.Players.Where(player => player.IsInZone))
                player.Save();
        }
        // The store can be closed before the ports: messages that still arrive are not handled, because Step no longer runs.
        Store.Dispose();
        Login.Port.Dispose();
        Game.Port.Dispose();
        Patch?.Dispose();
    }
}
