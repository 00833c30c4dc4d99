using LocalServer.Patch;
using VYRShareLib;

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
        Random = new ThreadSafeRandom(options.Seed);
        Store = new Store(options.Folder, Log);
        Accounts = new AccountStore(Store);
        Keys = new SessionKeys(this);
        Login = new LoginServer(this);
        Game = new GameServer(this);
        ServerTables.StartReading();
        if (options.HasBots)
            ServerTables.StartReadingGround(BotRoster.Cards.Select(card => card.ZoneId).Distinct());
    }

    public ServerOptions Options { get; }
    public ServerLog Log { get; }
    public ServerClock Clock { get; }

    /// <summary>All chance comes from here, also that of the shared rules; only spawning and roaming have their own.</summary>
    public ThreadSafeRandom Random { get; }

    public Store Store { get; }
    public Outbox Outbox { get; } = new();
    public AccountStore Accounts { get; }
    public SessionKeys Keys { get; }
    public LoginServer Login { get; }
    public GameServer Game { get; }

    /// <summary>Hands out the game's content, where there is any.</summary>
    public PatchServer? Patch { get; private set; }

    /// <summary>Takes connections from this machine.</summary>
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
        using var scope = new RuleScope(this);
        Login.Step();
        Game.Step(seconds);
        // Nobody hears of a change before it is safe.
        if (Store.Commit())
            Outbox.Deliver();
        else
            Outbox.CloseConnections();
    }

    /// <summary>Lets a test or a script act on the servers from outside. What comes of it is kept and sent as in a step.</summary>
    public void Run(Action act)
    {
        // Rules reach the tables by themselves, and would not wait for them.
        _ = ServerTables.All;
        using (new RuleScope(this)) act();
        Step(0);
    }

    public void Dispose()
    {
        using (new RuleScope(this))
        {
            foreach (var player in Game.Players.Where(player => player.IsInZone))
                player.Save();
        }
        Store.Dispose();
        Login.Port.Dispose();
        Game.Port.Dispose();
        Patch?.Dispose();
    }
}
