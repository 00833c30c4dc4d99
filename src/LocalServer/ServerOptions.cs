using VYRShareLib;

namespace LocalServer;

/// <summary>How this machine's servers behave. What has a setter may change while they run.</summary>
public sealed class ServerOptions
{
    /// <summary>Where the store is kept.</summary>
    public required string Folder { get; init; }

    /// <summary>Whoever signs in has to send it. Other users of this machine do not know it.</summary>
    public required string Token { get; init; }

    public string Address { get; init; } = "127.0.0.1";

    /// <summary>Ports are wishes: where another program has one, and for 0, any free one takes its place.</summary>
    public int LoginPort { get; init; } = 30001;
    public int GamePort { get; init; } = 30002;
    public int PatchPort { get; init; }

    /// <summary>What the content builder packed for a patch server; none starts no such server.</summary>
    public string? Content { get; init; }

    /// <summary>A start for tests and scripts, on whatever day they run: at noon no day turns, and no colosseum or raid announces itself.</summary>
    public static DateTime SameNoon => new DateTime(2030, 1, 2, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    public DateTime UtcStart { get; init; } = DateTime.UtcNow;

    /// <summary>The same seed and the same requests give the same game.</summary>
    public int Seed { get; init; }

    /// <summary>Whether simulated players move in when the first real one enters a server group's world.</summary>
    public bool HasBots { get; set; } = true;

    /// <summary>What bots write in, by the language's own name: that of whoever plays on this machine.</summary>
    public Func<string> Language { get; set; } = static () => "English";

    /// <summary>Whether new characters begin in the tutorial, with its equipment. Without it they begin in the village, with none.</summary>
    public bool HasTutorial { get; set; } = true;

    /// <summary>Characters that no spawner brings forth: whoever stands for what the client's edition lacks.</summary>
    public Predicate<int> IsAbsent { get; set; } = static _ => false;

    /// <summary>What a new account finds in its first mail, since nothing is sold for real money; 0 sends none.</summary>
    public int WelcomeGems { get; set; } = 3000;

    /// <summary>Whether attendance, bingo, hot time and the like run. They open popups and change rewards by the clock, so tests and scripts ask for them.</summary>
    public bool HasLiveEvents { get; set; } = true;

    /// <summary>The login ids of the accounts that may cheat. They are never saved.</summary>
    public HashSet<string> GameMasters { get; } = [];

    public List<Coupon> Coupons { get; init; } = [new("STARHOLLOW", 101, DateTime.MaxValue)];

    public List<ServerGroupInfo> Groups { get; init; } =
    [
        new() { id = 1, name = "Nuri", state = eServerState.Open },
        new() { id = 2, name = "Haru", state = eServerState.Open, serverCondition = eServerConnectState.Busy },
        new() { id = 3, name = "Miru", state = eServerState.Open, isNewServer = true },
    ];

    /// <summary>The only content revision that may sign in; 0 lets every one in.</summary>
    public int ContentRevision { get; set; }

    /// <summary>Accounts that wait before a newcomer; 0 switches the queue off.</summary>
    public int QueueLength { get; set; }

    /// <summary>How long each of them takes.</summary>
    public TimeSpan QueuePace { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Characters that an account may have on one server group.</summary>
    public int CharacterSlots { get; set; } = 8;

    /// <summary>From this level on a deletion waits.</summary>
    public int DeleteWaitLevel { get; set; } = 10;

    /// <summary>Clients count the same seven days.</summary>
    public static TimeSpan DeleteWait => TimeSpan.FromDays(7);

    /// <summary>How long an account that was given up can still be taken back.</summary>
    public static TimeSpan WithdrawWait => TimeSpan.FromDays(7);
}
