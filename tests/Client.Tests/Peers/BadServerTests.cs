using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Sends the client in a zone every message of a server, empty and forged. A handler may give up with a line in the log. But nothing throws
/// afterwards, no request stays locked, and the hero can still walk and open the bag.
/// </summary>
public sealed class BadServerTests : ZoneGame
{
    const int KindsInARound = 15;
    const float Frame = 0.1f;

    /// <summary>The buttons that open a window, and a pattern for the names of its messages.</summary>
    static readonly (string Buttons, string Messages)[] Windows =
    [
        ("btn_inventory", "_Item(?!Trade|Craft)|Backpack|Currency|Quickslot|Equip|Shard|Myth"), ("btn_bmShop", "_BM|Migration|Coupon"), ("btn_chat", "Chat|Party|Friend"),
        ("btn_dashboard btn_mail", "Mail"), ("btn_dashboard btn_guild", "_Guild|Manor"), ("btn_dashboard btn_pet", "_Pet"), ("btn_dashboard btn_skill", "_Skill|_Stat"),
        ("btn_dashboard btn_auction", "Auction"), ("btn_dashboard btn_siege", "Siege|Castle"), ("btn_dashboard btn_Dungeon", "Dungeon|TimeLimit|Ticket|Colosseum"),
        ("btn_dashboard btn_costume", "Costume"), ("btn_dashboard btn_collection", "Collection"), ("btn_dashboard btn_battlehistory", "_PK"),
        ("btn_dashboard btn_WorldBoss", "Boss"), ("btn_dashboard btn_ranking", "_Ranking"), ("btn_dashboard btn_quest", "_Quest"),
        ("btn_dashboard btn_achievement", "Achievement"), ("btn_dashboard btn_make", "Craft"), ("btn_dashboard btn_event", "WebEvent|OnTime"),
        ("btn_dashboard btn_localmap", "(Free|Map)Teleport|CommunityMember"),
    ];

    /// <summary>Messages with which a server may take the hero out of the zone or out of the player's control.</summary>
    static readonly Type[] Orders =
    [
        typeof(SC_ErrorMessage), typeof(SC_ControlMessage), typeof(SC_LobbyEnter), typeof(SC_AuthReCaptha), typeof(SC_ZoneLeave), typeof(SC_ZoneEnter),
        typeof(SC_ZoneMySpawn), typeof(SC_ZoneMySpawnInfo), typeof(SC_ZoneLoadingFinish), typeof(SC_ChannelChange), typeof(SC_ChannelLogin),
        typeof(SC_LoginFastGameServer), typeof(SC_ZoneActorCheck), typeof(SC_AccountWithdraw),
    ];

    static readonly List<Type> Kinds = [.. Messages.FromServer.Select(message => message.GetType())];

    readonly List<string> _faults = [];
    readonly List<IPacket> _said = [];
    MessageFuzzer _fuzzer = null!;
    int _heroes;

    public static TheoryData<int> Seeds => MessageFuzzer.Seeds(1);

    static bool IsInZone => Stage.IsPlaying && NetworkManager.Instance.IsConnected;

    /// <summary>Whether the client is in the lobby, restarts, or shows a message box.</summary>
    static bool HasWayOn => IsBoxShown || Scenes.Active.Name == RestartingScene.SceneName || !SceneLoader.IsInstall
        || SceneLoader.Instance.mSceneType == eSceneType.Lobby;

    protected override bool HasLiveEvents => true;

    [Theory, MemberData(nameof(Seeds))]
    public void The_client_still_works_after_forged_messages_for_closed_and_open_windows(int seed)
    {
        Begin(seed, eEdition.Age18);
        foreach (var (buttons, about) in Windows)
        {
            var kinds = Kinds.FindAll(kind => Regex.IsMatch(kind.Name, about));
            kinds.ForEach(kind => Attempt(() => Hear(kind)));
            UIBase? window = null;
            kinds.ForEach(kind => Attempt(() =>
            {
                if (window == null || !window.IsShow)
                    window = Open(buttons);
                Hear(kind);
            }));
            Attempt(() => Open(buttons));
            EndRound();
        }
        End();
    }

    [Theory, MemberData(nameof(Seeds))]
    public void The_client_still_works_after_all_other_forged_messages(int seed)
    {
        Begin(seed, seed % 2 == 0 ? eEdition.Age18 : eEdition.Age15);
        foreach (var round in Kinds.Where(kind => !Windows.Any(window => Regex.IsMatch(kind.Name, window.Messages))).Chunk(KindsInARound))
        {
            Array.ForEach(round, kind => Attempt(() => Hear(kind)));
            EndRound();
        }
        End();
    }

    void Begin(int seed, eEdition edition)
    {
        _fuzzer = new MessageFuzzer(seed) { Now = Servers.Clock.LocalNow };
        GameConfig.Edition = edition;
        SeedChance(seed);
        Arrive(Enter);
    }

    void End() => Assert.True(_faults.Count == 0, string.Join("\n\n", _faults));

    /// <summary>
    /// Enters the zone with a new hero who has sample items, a guild and a party, so that the client has received every list that a server sends. Then
    /// closes all windows.
    /// </summary>
    void Arrive(Action<Hero> enter)
    {
        enter(new Hero { Name = $"Hero{++_heroes}", CharacterId = _fuzzer.Any([1, 2, 3, 4]), Level = 5 });
        // Sets an empty manifest. Without any, the load of a missing asset would never end.
        AssetBundleManager.SetAssetBundleManifestObject(new BundleManifest([]));
        Pipe.Overhear = _fuzzer.Heard.Hear;
        _fuzzer.Heard.Hear(new object[] { Player.Character.Info, Player.Actor.Describe(), Player.Character.Quests });
        Stage.Run(() => SampleInventory.Give(Player, _fuzzer));
        Stage.FoundGuild($"Guild{_heroes}");
        Stage.GuildMate($"Mate{_heroes}");
        Stage.Companion($"Mate{_heroes}");
        Stage.Spawn(1001, 0, 12);
        Frames(30, Frame);
        CloseAll();
    }

    void EndRound()
    {
        Attempt(AssertPlayable);
        _said.Clear();
    }

    UIBase? Open(string buttons)
    {
        CloseAll();
        var way = buttons.Split(' ');
        for (var i = 0; i < way.Length; i++)
        {
            Tap(way[i]);
            if (Stage.Tutorial == null)
                continue;
            // Taps the buttons from the first one again, because a new tutorial has closed the menu.
            CloseAll();
            i = -1;
        }
        return UIManager.GetUI(UI.FrontStack());
    }

    void Hear(Type kind)
    {
        var forgeries = kind == typeof(SC_SectionEvent) ? 40 : Math.Min(1 + Messages.FieldsOf(kind).Length, 6);
        for (var i = 0; i <= forgeries && IsInZone; i++)
        {
            _said.Add(i == 0 ? (IPacket)Activator.CreateInstance(kind)! : _fuzzer.Forge(kind));
            TestContext.Current.SendDiagnosticMessage("{0}", Messages.Describe(_said[^1]));
            Pipe.Answer(_said[^1]);
            Frames(Orders.Contains(kind) ? 5 : 1, Frame);
        }
        Frames(1, Frame);
        // Waits until the real server readmits a client that has left its zone because of a forged message.
        for (var i = 0; i < 400 && !IsInZone && !MayLeave(); i++)
            Frames(1, Frame);
        // Restarts the game after SC_ErrorMessage, because every button then leads to the title screen.
        if (IsInZone && kind != typeof(SC_ErrorMessage))
            return;
        if (!MayLeave())
            Assert.Fail($"The hero is out of play. To be seen: {string.Join(" | ", ScreenQuery.Texts().TakeLast(12))}");
        StartAgain();

        bool MayLeave() => Orders.Contains(kind) && HasWayOn;
    }

    /// <summary>Runs <paramref name="act"/>. If it fails, records the fault and restarts the game, so that one run finds all faults.</summary>
    void Attempt(Action act)
    {
        try
        {
            act();
            if (NoThrow() is { } thrown)
                Assert.Fail(thrown);
        }
        catch (Exception error)
        {
            var fault = NoThrow() ?? (error is Xunit.Sdk.XunitException ? error.Message : error.ToString());
            _faults.Add($"FAULT {_said.LastOrDefault()?.GetType().Name} {fault}\nafter {string.Join("\nafter ", _said.Select(Messages.Describe).Reverse())}");
            StartAgain();
        }
    }

    void StartAgain()
    {
        _said.Clear();
        // Completes a restart that a forged message may have left half done.
        LoadingManager.initLoadingManager = true;
        Arrive(LogInAnew);
        Errors.Clear();
    }

    /// <summary>Whether a log line reports an exception. Lines about messages that cannot be decoded don't count: the client must refuse them.</summary>
    internal static bool IsCrash(string error) => error.Contains("   at ") && !error.StartsWith("Receiving message");

    string? NoThrow()
    {
        var thrown = Errors.Find(IsCrash);
        Errors.Clear();
        return thrown;
    }

    /// <summary>Closes all windows with the back key, as a player would. Skips a running tutorial, which locks that key.</summary>
    void CloseAll()
    {
        // The limit is high because bought pets, up to eleven, are shown one by one.
        for (var i = 0; i < 120 && (UI.FrontStack() != 0 || !ScreenQuery.Objects("btn_inventory").Exists(ScreenQuery.CanBePressed)); i++)
        {
            if (Stage.Tutorial != null && ScreenQuery.Objects("btn_skip").Find(ScreenQuery.CanBePressed) is { } skip)
                Press(skip);
            else
                UI.OnBtnBack();
            Frames(1, Frame * 2);
            // Waits for the next zone: on the arena's result, the back key leaves the arena.
            for (var wait = 0; wait < 400 && !IsInZone; wait++)
                Frames(1, Frame);
        }
    }

    void AssertPlayable()
    {
        // Waits for the end of a flight, which hides the UI for half a minute at most.
        for (var i = 0; i < 300 && Me.GetLocomotion().IsFlight; i++)
            Frames(1, Frame);
        CloseAll();
        if (!Walks())
        {
            // A forged message may have put the hero off the navmesh or into the air, or killed him. A real teleport must repair that.
            Play(Stage.Travel(Village));
            CloseAll();
            Assert.True(Walks(), "The hero does not walk");
        }
        Tap("btn_inventory");
        Assert.True(UIManager.IsShown<PopupInventory>(), $"The bag does not open: {UI.FrontStack()}; to be seen: {string.Join(" | ", ScreenQuery.Texts())}");
        CloseAll();
        // Waits for replies, because a window may just have sent a request.
        for (var i = 0; i < 10 && NetworkManager.Instance.lockPacketCount > 0; i++)
            Frames(1, Frame);
        Assert.True(NetworkManager.Instance.lockPacketCount == 0, "A lock stays");
    }

    bool Walks()
    {
        var from = Me.Transform.Position;
        var home = Place.AtSpawner(Village).Position;
        var goal = home + new Vector3(from.X > home.X ? -2 : 2, 0, 0);
        Zone.CalcNavHeight(ref goal);
        for (var i = 0; i < 30; i++)
        {
            ZonePlayer.Instance.CommandMove(eMoveMethod.Long, goal, auto: false);
            Frames(1, Frame);
            if (Vector3.Distance(Me.Transform.Position, from) > 0.2f)
                return true;
        }
        return false;
    }

    void Tap(string button)
    {
        for (var i = 0; i < 50 && !ScreenQuery.Objects(button).Exists(ScreenQuery.CanBePressed); i++)
            Frames(1, Frame);
        var found = ScreenQuery.Objects(button).Find(ScreenQuery.CanBePressed);
        if (found == null)
            Assert.Fail($"{button} cannot be pressed. To be seen: {string.Join(" | ", ScreenQuery.Texts().TakeLast(12))}");
        Press(found);
        Frames(3, Frame);
    }
}
