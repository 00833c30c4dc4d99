using System.Diagnostics;
using Engine;
using LocalServer;
using LocalServer.Patch;
using VYRClient;

namespace Game;

/// <summary>Runs the servers that come with the game, or joins those of another game of this user.</summary>
static class OwnServers
{
    /// <summary>The auctioneer's id. The edition for 15 has no auctions, so he is absent there. The fountains stay, but take no coins.</summary>
    const int Auctioneer = 2013;

    /// <summary>Must be well below the half second in which the question about the lost connection ignores clicks. Otherwise, the first try to reconnect fails.</summary>
    const float SecondsBetweenChecks = 0.25f;

    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1), LongestOpening = TimeSpan.FromSeconds(20);

    /// <summary>Null in a scripted run, and while another game of this user runs the servers.</summary>
    static ServerHostLock? _hostLock;

    /// <summary>The address of the other game's servers, once this game has joined them.</summary>
    static ServerHostLock.Place? _joined;

    static string Folder => Path.Combine(UserFiles.Folder, "server");

    /// <summary>
    /// Creates the servers and reads their store. Returns null if another game of this user runs servers: then both play there.
    /// A scripted run always gets servers of its own, which no other game can find.
    /// </summary>
    /// <exception cref="OtherGameException">The other game's servers cannot be joined.</exception>
    public static LocalServers? Make(Options options)
    {
        var content = Path.Combine(ProgramFolder.Data, "patch");
        if (!options.IsScripted && _hostLock is null)
        {
            var isHost = TryBecomeHost(ServerBuild.Of(content));
            if (!isHost)
            {
                Log.Info("Joins the servers of another game of this user");
                return null;
            }
        }
        var last = _hostLock?.LastPlace;
        // Uses the ports and token of the previous servers, so that games which were connected to those can reconnect.
        QWAccountDesktop.Token = last?.Token ?? QWAccountDesktop.Token;
        var settings = new ServerOptions
        {
            Folder = Folder, Token = QWAccountDesktop.Token, Content = content, QueueLength = options.Queue,
            LoginPort = last?.Login ?? 0, GamePort = last?.Game ?? 0, PatchPort = last?.Patch ?? 0,
            UtcStart = options.IsScripted ? ServerOptions.SameNoon : DateTime.UtcNow, Seed = options.IsScripted ? 0 : Random.Shared.Next(),
        };
        settings.IsAbsent = IsNpcAbsent;
        settings.Language = static () => Localization.Language;
        return new LocalServers(settings, new ServerLog
        {
            Info = static text => Log.Info($"Server: {text}"),
            Error = static text => Log.Error($"Server: {text}"),
        });
    }

    public static LocalServers Start(LocalServers servers, Options options)
    {
        // Shows that a damaged or missing save database was replaced. Before Listen: the servers stand still while the box is open, so nobody may join yet.
        if (servers.Store.Rescue is { } rescue)
            ErrorBox.ShowRescue(rescue, options);
        servers.Listen();
        // Stores the address, so that the user's other games can join these servers. They also need the patch server, which exists only if there is content.
        if (_hostLock is not null && servers.Patch is { } patch)
        {
            var build = ServerBuild.Of(servers.Options.Content!);
            _hostLock.Announce(new ServerHostLock.Place(build, servers.Login.Port.Number, servers.Game.Port.Number, patch.Port, servers.Options.Token));
        }
        // Not in Make, which runs on another thread: the movies' folder depends on a component of the client.
        if (!options.IsScripted)
            LinkDownloads();
        servers.Store.Failed += trouble => ErrorBox.ShowError(trouble, options, isInPlay: true);
        LoginServerConnecter.LocalPort = servers.Login.Port.Number;
        FrameLoop.Stepping += servers.Step;
        // After the computer has slept, the servers' date advances by the missed time.
        App.Slept += servers.Clock.Sleep;
        return servers;
    }

    static void LinkDownloads()
    {
        try { ReadyDownloads.Provide(ReadyDownloads.HardLink); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"The content cannot be linked: {error.Message}"); }
    }

    /// <summary>Watches the game whose servers this one has joined. When it is closed, this game runs the servers, or joins the one that does.</summary>
    /// <param name="take">Runs when this game has started the servers.</param>
    public static void Inherit(Options options, Action<LocalServers> take)
    {
        var waited = 0f;
        var hasShownError = false;
        FrameLoop.Stepping += Check;

        void Check(float seconds)
        {
            waited += seconds;
            if (waited < SecondsBetweenChecks)
                return;
            waited = 0;
            _hostLock ??= ServerHostLock.Take(Folder);
            if (_hostLock is null)
            {
                var place = ServerHostLock.Find(Folder);
                if (place is null || place == _joined)
                    return;
                Join(place);
                BuiltInResources.UseVersionFile(VersionAddress(servers: null));
                return;
            }
            var made = TryMake();
            if (made is null)
                return;
            var servers = Start(made, options);
            Log.Info("The game that ran the servers is closed: this one runs them now");
            FrameLoop.Stepping -= Check;
            BuiltInResources.UseVersionFile(VersionAddress(servers));
            take(servers);
        }

        // Shows an error of the store only once, but tries again in each call of Check.
        LocalServers? TryMake()
        {
            try { return Make(options); }
            catch (StoreException error)
            {
                if (!hasShownError)
                    ErrorBox.ShowError(error, options, isInPlay: true);
                hasShownError = true;
                return null;
            }
        }
    }

    /// <summary>Stops the servers, up to <see cref="LongestFarewell"/> later: the client's last messages are still on their way.</summary>
    public static void Stop(LocalServers servers)
    {
        var since = Stopwatch.StartNew();
        while ((servers.Login.Port.HasConnections || servers.Game.Port.HasConnections) && since.Elapsed < LongestFarewell)
        {
            servers.Step(seconds: 0);
            Thread.Sleep(1);
        }
        servers.Step(seconds: 0);
        servers.Dispose();
        // Another game of this user can run the servers now.
        _hostLock?.Dispose();
    }

    static bool IsNpcAbsent(int characterId) => GameConfig.IsAge15 && characterId == Auctioneer;

    /// <summary>Returns the address of the version file, which names all other addresses.</summary>
    public static string VersionAddress(LocalServers? servers) => $"http://127.0.0.1:{servers?.Patch?.Port ?? _joined?.Patch}/";

    static void Join(ServerHostLock.Place place)
    {
        _joined = place;
        QWAccountDesktop.Token = place.Token;
    }

    /// <summary>Decides which game runs the servers: true for this one, false if it has joined another. Waits while the other opens or closes them.</summary>
    static bool TryBecomeHost(string build)
    {
        var since = Stopwatch.StartNew();
        while (true)
        {
            _hostLock = ServerHostLock.Take(Folder);
            if (_hostLock is not null)
                return true;
            if (ServerHostLock.Find(Folder) is { } place)
            {
                if (place.Build != build)
                    throw new OtherGameException(isOtherVersion: true);
                Join(place);
                return false;
            }
            if (since.Elapsed > LongestOpening)
                throw new OtherGameException(isOtherVersion: false);
            Thread.Sleep(50);
        }
    }
}
