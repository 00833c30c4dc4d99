using System.Diagnostics;
using Engine;
using LocalServer;
using LocalServer.Patch;
using VYRClient;

namespace Game;

/// <summary>The servers that come with the game, for whoever plays without a network.</summary>
static class OwnServers
{
    /// <summary>The auctioneer and the two fountains that take coins. The edition for 15 has neither auctions nor games of chance.</summary>
    static readonly int[] OnlyForAdults = [2013, 3014, 3015];

    const float SecondsBetweenLooks = 2;

    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Makes them, unless another game on this machine has: then both play there. A scripted run gets servers that nobody
    /// else knows and that know nobody. They read all accounts first, which needs no window.
    /// </summary>
    /// <exception cref="OtherVersionException">the servers that run belong to another version of the game</exception>
    public static LocalServers? Make(Options options)
    {
        var folder = Path.Combine(StoredData.Folder, "server");
        var content = FindContent();
        if (!options.IsScripted && content is not null && ServerBuild.Ask(ServerOptions.UsualPatchPort) is { } running)
        {
            if (running != ServerBuild.Of(content)) throw new OtherVersionException();
            Log.Info("Another game on this machine runs the servers");
            return null;
        }
        var settings = !options.IsScripted
            ? new ServerOptions { Folder = folder, Content = content, QueueLength = options.Queue, Seed = Random.Shared.Next() }
            : new ServerOptions
            {
                Folder = folder, Content = content, QueueLength = options.Queue, LoginPort = 0, GamePort = 0, PatchPort = 0, UtcStart = ServerOptions.NoonToday,
            };
        settings.IsAbsent = IsAbsent;
        settings.Language = static () => Localization.Language;
        return new LocalServers(settings, new ServerLog
        {
            Info = static text => Log.Info($"Server: {text}"),
            Error = static text => Log.Error($"Server: {text}"),
        });
    }

    /// <returns>null when another game was quicker</returns>
    public static LocalServers? Start(LocalServers servers, Options options)
    {
        // Nobody may join before the player has closed the box: until then no server steps.
        if (servers.Store.Rescue is { } rescue) LastWords.TellRescue(rescue, options);
        if (!servers.Listen())
        {
            Log.Info("Another game on this machine runs the servers");
            servers.Dispose();
            return null;
        }
        servers.Store.Failed += trouble => LastWords.Tell(trouble, options, isInPlay: true);
        LoginServerConnecter.LocalPort = servers.Login.Port.Number;
        FrameLoop.Stepping += servers.Step;
        App.Slept += servers.Clock.Advance;
        return servers;
    }

    /// <summary>
    /// For a game that has joined another's servers: when that game is closed, it runs them on. Their store is written before
    /// their ports close.
    /// </summary>
    public static void Inherit(Options options, Action<LocalServers> take)
    {
        var (waited, answer) = (0f, (Task<string?>?)null);
        FrameLoop.Stepping += Look;

        void Look(float seconds)
        {
            waited += seconds;
            if (answer is null && waited > SecondsBetweenLooks) answer = Task.Run(static () => ServerBuild.Ask(ServerOptions.UsualPatchPort));
            if (answer is not { IsCompleted: true }) return;
            var isRunning = answer.Result is not null;
            (waited, answer) = (0, null);
            if (isRunning || TryMake() is not { } made || Start(made, options) is not { } servers) return;
            Log.Info("The game that ran the servers is closed: this one runs them now");
            FrameLoop.Stepping -= Look;
            take(servers);
        }

        // What keeps the store from opening may be over at the next look.
        LocalServers? TryMake()
        {
            try { return Make(options); }
            catch (StoreException error)
            {
                Log.Info($"The servers cannot be taken over yet: {error.Message}");
                return null;
            }
        }
    }

    /// <summary>Hears the game out: its farewell and its last settings are still on their way.</summary>
    public static void Stop(LocalServers servers)
    {
        var since = Stopwatch.StartNew();
        while ((servers.Login.Port.HasConnections || servers.Game.Port.HasConnections) && since.Elapsed < LongestFarewell)
        {
            servers.Step(0);
            Thread.Sleep(1);
        }
        servers.Step(0);
        servers.Dispose();
    }

    static bool IsAbsent(int characterId) => GameConfig.IsAge15 && OnlyForAdults.Contains(characterId);

    /// <summary>Where the game fetches its version file, which leads it to all else.</summary>
    public static string VersionAddress(LocalServers? servers) => (servers?.Patch?.Address ?? $"http://127.0.0.1:{ServerOptions.UsualPatchPort}") + "/";

    /// <summary>What the content builder packed, beside the build that runs.</summary>
    static string? FindContent() => ProgramFolder.FindAbove("patch", "VersionInfo.txt");
}
