using System.Collections;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// The real client and server with a hero in a zone. A test calls <see cref="Enter"/>, prepares through <see cref="Stage"/>, presses what is
/// to be seen and looks at both sides. Nobody else is about but the zone's own people, unless the test calls for bots.
/// </summary>
public abstract class ZoneGame : ServedGame
{
    protected const int Village = 1, Meadow = 2, Forest = 3, Tombs = 4;

    /// <summary>Nobody looks at the way into a zone.</summary>
    const float LongFrame = 0.1f;

    readonly ISceneSource _scenes;

    protected ZoneGame() : base(GameTables.LoadBuilt)
    {
        _scenes = new LooseScenes(() => HasScenery);
        Scenes.AddSource(_scenes);
        Scenes.AddSource(ClientScenes.All);
        PathFindManager.ThreadOverride = new KnownGround();
        Begin();
    }

    /// <summary>Prepares things on the server: goods, a level, bots, events.</summary>
    protected Stage Stage { get; private set; } = null!;

    /// <summary>Set it before entering, for trees, houses and streaming.</summary>
    protected bool HasScenery { get; set; }

    /// <summary>Whether the simulated players move in. Asked each time the servers start.</summary>
    protected virtual bool HasBots => false;

    /// <summary>The hero in the client.</summary>
    protected static ZoneCharacterControl Me => ZonePlayer.OwnCharacter!;

    /// <summary>The hero on the server.</summary>
    protected Player Player => Stage.Player;

    protected static ZoneManager Zone => ZoneManager.Instance;

    public override void Dispose()
    {
        Scenes.RemoveSource(_scenes);
        Scenes.RemoveSource(ClientScenes.All);
        PathFindManager.ThreadOverride = null;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Up to the moment in which the player has control and sees who is around. What was sent on the way is forgotten.</summary>
    protected void Enter(Hero? hero = null)
    {
        Play(Stage.Enter(hero ?? new Hero()));
        Frames(2);
        Assert.True(NetworkManager.Instance.lockPacketCount == 0, "A request of the first spawn has no answer, or its answer no handler");
        Pipe.Forget();
    }

    /// <summary>Ends game and servers, starts both anew and plays the same hero, or another of the account: what was not saved is gone.</summary>
    protected void LogInAnew(Hero? other = null) => LogInAnew(false, other);

    /// <param name="isKilled">as when the game's process is killed</param>
    protected void LogInAnew(bool isKilled, Hero? other = null)
    {
        var hero = other ?? new Hero { Name = Player.Name, ZoneId = 0 };
        Frames(2);
        StartOver(isKilled);
        Begin();
        Enter(hero);
    }

    /// <summary>Has the server hang up, and says yes to the question for a new connection.</summary>
    /// <param name="away">the seconds that the player leaves the question open</param>
    protected void CutLine(float away = 0)
    {
        Stage.CutConnection();
        Until(() => IsBoxShown);
        Seconds(away, LongFrame);
        Click("btn_ok2");
        Until(() => Stage.IsPlaying && Stage.Server.Players.Any(static player => player is { BotPlayer: null, IsInZone: true, Actor.IsSpawned: true }));
    }

    /// <summary>The same for a hero who lies fallen: his way back leads through the lobby, and he still has to rise.</summary>
    protected void CutLineOfFallen()
    {
        Stage.CutConnection();
        Click("btn_ok2");
        Until(() => Sees("UINetworkErrorReturnLobbyMsg"));
        UI.OnBtnBack();
        Until(() => SceneLoader.Instance.mSceneType == eSceneType.Lobby && !LoadingManager.IsShow);
        Click("btn_start");
        Until(() => UIManager.IsShown<PopupHudRestart>());
    }

    /// <summary>Types letters that walk where no field takes them.</summary>
    protected void TypeOn()
    {
        foreach (var key in (Key[])[Key.W, Key.A, Key.Space, Key.W])
        {
            Input.FeedKey(key, true);
            Seconds(0.3f);
            Input.FeedKey(key, false);
            Seconds(0.3f);
        }
    }

    /// <summary>Sends the hero off to another zone, up to the loading screen.</summary>
    protected void SetOut(int zoneId)
    {
        var id = Player.Id;
        Stage.Run(() => Stage.Server.Travel.To(Player, LocalServer.Place.AtSpawner(zoneId)));
        Until(() => Stage.Server.FindPlayer(id) is { IsInZone: true, IsInWorld: false });
    }

    protected void Arrive() => Until(() => Stage.IsPlaying && Player.IsInWorld);

    /// <summary>Runs what takes the stage several frames, such as a journey.</summary>
    protected void Play(IEnumerable frames)
    {
        const int mostFrames = 600;
        var count = 0;
        foreach (var _ in frames)
        {
            count++;
            if (count > mostFrames)
                Assert.Fail($"Timed out. On screen: {string.Join(" | ", ScreenQuery.Texts())}\nLog: {string.Join('\n', Lines.TakeLast(20))}");
            Frames(1, LongFrame);
        }
    }

    /// <summary>The client's character for one of the server's.</summary>
    protected static ZoneCharacterControl Shown(Actor actor) =>
        Zone.FindCharacterByZid(actor.Id) is { } shown ? shown : throw new InvalidOperationException($"The client does not show {actor.Record.characterId}");

    /// <summary>Waits until an object of the name can be pressed, such as "WindowMail/btn_ok", and presses it.</summary>
    protected void Click(string path) => PressOne(path, () => ScreenQuery.Objects(path));

    /// <summary>The same for what shows a text, or the text of a key.</summary>
    protected void ClickText(string textOrKey) => PressOne(textOrKey, () => ScreenQuery.Labels(textOrKey));

    protected static bool Sees(string textOrKey) => ScreenQuery.Labels(textOrKey).Count > 0;

    /// <summary>The requests of a kind that the client has sent.</summary>
    protected List<T> Sent<T>() where T : IPacket, new() => Pipe.Requests<T>();

    /// <summary>Says something in the server's place, and lets the client hear it.</summary>
    protected void Receive<T>(T message) where T : IPacket
    {
        Pipe.Answer(message);
        Frames(2);
    }

    void PressOne(string what, Func<List<SceneObject>> find)
    {
        const int longestWait = 180;
        for (var frame = 0; frame < longestWait && !find().Exists(ScreenQuery.CanBePressed); frame++)
            Frames(1);
        var found = find().FindAll(ScreenQuery.CanBePressed);
        Assert.True(found.Count == 1, $"{found.Count} things that can be pressed fit {what}; a touch there reaches {string.Join(", ", find().Select(Reached))}. On screen: {string.Join(" | ", ScreenQuery.Texts())}");
        Press(found[0]);
        Frames(2);

        static string Reached(SceneObject target) =>
            target.GetInChildren<Widget>() is { } widget && UIEvents.HitAt(RunCommands.CenterOf(widget)) is { } hit ? $"{hit.Name} of {hit.GetInParents<UIBase>()}" : "nothing";
    }

    void Begin()
    {
        Servers.Options.HasBots = HasBots;
        Servers.Options.WelcomeGems = 0;
        Stage = new Stage(Servers, () => Frames(2));
        Stage.StayAwake();
        BeginClient();
    }

    /// <summary>Up to the login.</summary>
    protected static void BeginClient()
    {
        Scenes.SetActive(Scenes.Create("Start"));
        PlatformManager.Instance.Initialize();
        GameManager.Install();
        SceneLoader.Install();
        UI.InitUI();
    }
}
