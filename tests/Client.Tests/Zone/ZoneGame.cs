using System.Collections;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Runs the real client and server with a hero in a zone. A test calls <see cref="Enter"/>, prepares through <see cref="Stage"/>, presses
/// buttons and checks both sides. Without bots, only the zone's own characters are there.
/// </summary>
public abstract class ZoneGame : ServedGame
{
    protected const int Village = 1, Meadow = 2, Forest = 3, Tombs = 4;

    /// <summary>Frame length in seconds where a test only waits, such as on the way into a zone.</summary>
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

    /// <summary>Prepares the server: items, levels, bots, events.</summary>
    protected Stage Stage { get; private set; } = null!;

    /// <summary>Whether zones have trees, houses and streaming. Must be set before <see cref="Enter"/>.</summary>
    protected bool HasScenery { get; set; }

    /// <summary>Whether bots are online. Read at each start of the servers.</summary>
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

    /// <summary>Enters a zone, and waits until the player has control and sees the characters nearby. Clears the list of sent messages.</summary>
    protected void Enter(Hero? hero = null)
    {
        Play(Stage.Enter(hero ?? new Hero()));
        Frames(2);
        Assert.True(NetworkManager.Instance.lockPacketCount == 0, "A request of the first spawn has no answer, or its answer no handler");
        Pipe.Forget();
    }

    /// <summary>Restarts game and servers, and enters with the same hero or another of the account. Unsaved state is lost.</summary>
    protected void LogInAnew(Hero? other = null) => LogInAnew(isKilled: false, other);

    /// <param name="isKilled">whether the game's process is killed first</param>
    protected void LogInAnew(bool isKilled, Hero? other = null)
    {
        var hero = other ?? new Hero { Name = Player.Name, ZoneId = 0 };
        Frames(2);
        StartOver(isKilled);
        Begin();
        Enter(hero);
    }

    /// <summary>Closes the connection on the server, confirms the reconnection, and waits until the hero is in a zone again.</summary>
    /// <param name="away">seconds until the player confirms</param>
    protected void CutLine(float away = 0)
    {
        Stage.CutConnection();
        Until(() => IsBoxShown);
        Seconds(away, LongFrame);
        Click("btn_ok2");
        Until(() => Stage.IsPlaying && Stage.Server.Players.Any(static player => player is { BotPlayer: null, IsInZone: true, Actor.IsSpawned: true }));
    }

    /// <summary>Like <see cref="CutLine"/>, for a dead hero. He returns through the lobby, and is still dead.</summary>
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

    /// <summary>Presses keys that move the hero unless a text field takes them.</summary>
    protected void TypeOn()
    {
        foreach (var key in (Key[])[Key.W, Key.A, Key.Space, Key.W])
        {
            Input.FeedKey(key, down: true);
            Seconds(0.3f);
            Input.FeedKey(key, down: false);
            Seconds(0.3f);
        }
    }

    /// <summary>Sends the hero to another zone, and returns while the zone still loads. <see cref="Arrive"/> waits for the rest.</summary>
    protected void SetOut(int zoneId)
    {
        var id = Player.Id;
        Stage.Run(() => Stage.Server.Travel.To(Player, LocalServer.Place.AtSpawner(zoneId)));
        Until(() => Stage.Server.FindPlayer(id) is { IsInZone: true, IsInWorld: false });
    }

    protected void Arrive() => Until(() => Stage.IsPlaying && Player.IsInWorld);

    /// <summary>Runs a method of <see cref="Stage"/> that takes several frames, such as Travel, to its end.</summary>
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

    /// <summary>Returns the client's character for one of the server's. Throws if the client does not show it.</summary>
    protected static ZoneCharacterControl Shown(Actor actor) =>
        Zone.FindCharacterByZid(actor.Id) is { } shown ? shown : throw new InvalidOperationException($"The client does not show {actor.Record.characterId}");

    /// <summary>Waits until an object with a name such as "WindowMail/btn_ok" can be pressed, and presses it.</summary>
    protected void Click(string path) => PressOne(path, () => ScreenQuery.Objects(path));

    /// <summary>Like <see cref="Click"/>, but finds the object by the text that it shows, or by that text's localization key.</summary>
    protected void ClickText(string textOrKey) => PressOne(textOrKey, () => ScreenQuery.Labels(textOrKey));

    protected static bool Sees(string textOrKey) => ScreenQuery.Labels(textOrKey).Count > 0;

    /// <summary>Returns the requests of a class that the client has sent.</summary>
    protected List<T> Sent<T>() where T : IPacket, new() => Pipe.Requests<T>();

    /// <summary>Sends the client a message in the server's place, and runs the frames that handle it.</summary>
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
        BeginClient();
    }

    /// <summary>Starts the client, up to the login.</summary>
    protected static void BeginClient()
    {
        Scenes.SetActive(Scenes.Create("Start"));
        PlatformManager.Instance.Initialize();
        GameManager.Install();
        SceneLoader.Install();
        UI.InitUI();
    }
}
