using VYRShareLib;

namespace LocalServer;

/// <summary>Settings of the local servers. Those with a setter may change while the servers run.</summary>
public sealed class ServerOptions
{
    /// <summary>The folder of the save database.</summary>
    public required string Folder { get; init; }

    /// <summary>The secret that clients send at sign-in, unknown to other users of this machine.</summary>
    public required string Token { get; init; }

    public string Address { get; init; } = "127.0.0.1";

    /// <summary>Preferred ports of the login, game and patch servers. 0 stands for any free port.</summary>
    public int LoginPort { get; init; } = 30001;
    public int GamePort { get; init; } = 30002;
    public int PatchPort { get; init; }

    /// <summary>The folder that the content builder wrote for the patch server; null starts no patch server.</summary>
    public string? Content { get; init; }

    /// <summary>Usual start time of scripts and tests. No daily reset, colosseum or raid follows within the hour.</summary>
    public static DateTime SameNoon => new DateTime(2030, 1, 2, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    public DateTime UtcStart { get; init; } = DateTime.UtcNow;

    /// <summary>Seed of all random numbers except session keys. Games that a script plays always use the same seed, so that they are repeatable.</summary>
    public int Seed { get; init; }

    /// <summary>Whether bots come online when the first real player enters a server group's world.</summary>
    public bool HasBots { get; set; } = true;

    /// <summary>Returns the language in which bots write, by its native name, such as "한국어".</summary>
    public Func<string> Language { get; set; } = static () => "English";

    /// <summary>Whether new characters start in the tutorial and with equipment.</summary>
    public bool HasTutorial { get; set; } = true;

    /// <summary>Whether the NPC with this character id must not spawn, because the client lacks its feature.</summary>
    public Predicate<int> IsAbsent { get; set; } = static _ => false;

    /// <summary>Number of gems mailed to each new account. 0 sends no mail.</summary>
    public int WelcomeGems { get; set; } = 3000;

    /// <summary>Whether events such as attendance and bingo run. Off in most tests, because they open popups.</summary>
    public bool HasLiveEvents { get; set; } = true;

    /// <summary>Login ids of the accounts that may use cheat commands. This list is not saved.</summary>
    public HashSet<string> GameMasters { get; } = [];

    public List<Coupon> Coupons { get; init; } = [new("STARHOLLOW", 101, DateTime.MaxValue)];

    public List<ServerGroupInfo> Groups { get; init; } =
    [
        new() { id = 1, name = "Nuri", state = eServerState.Open },
        new() { id = 2, name = "Haru", state = eServerState.Open, serverCondition = eServerConnectState.Busy },
        new() { id = 3, name = "Miru", state = eServerState.Open, isNewServer = true },
    ];

    /// <summary>The content revision that clients need to sign in; 0 accepts every revision.</summary>
    public int ContentRevision { get; set; }

    /// <summary>Number of simulated accounts ahead of each new one in the login queue. 0 disables the queue.</summary>
    public int QueueLength { get; set; }

    /// <summary>Waiting time for each account ahead in the queue.</summary>
    public TimeSpan QueuePace { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Maximum number of an account's characters on one server group.</summary>
    public int CharacterSlots { get; set; } = 8;

    /// <summary>Characters below this level are deleted without waiting.</summary>
    public int DeleteWaitLevel { get; set; } = 10;

    /// <summary>Time in which the deletion of a character can be cancelled. Clients count the same seven days.</summary>
    public static TimeSpan DeleteWait => TimeSpan.FromDays(7);

    /// <summary>Time in which a closed account can be restored.</summary>
    public static TimeSpan WithdrawWait => TimeSpan.FromDays(7);
}
