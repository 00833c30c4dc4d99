using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// The client in a zone hears every message that a server can send, empty and forged. A handler may give up, which the log tells. But nothing
/// throws afterwards, no lock stays, and the hero still walks and opens the bag.
/// </summary>
public sealed class BadServerTests : ZoneGame
{
    const int ForgeriesOfAKind = 3;
    const float Frame = 0.1f;

    /// <summary>The buttons that lead to a window, and the messages that concern it.</summary>
    static readonly (string Buttons, string Messages)[] Windows =
    [
        ("btn_inventory", "_Item(?!Trade|Craft)|Backpack|Currency|Quickslot|Equip|Shard|Myth"), ("btn_bmShop", "_BM|Migration|Coupon"), ("btn_chat", "Chat|Party|Friend"),
        ("btn_dashboard btn_mail", "Mail"), ("btn_dashboard btn_guild", "_Guild|Manor"), ("btn_dashboard btn_pet", "_Pet"), ("btn_dashboard btn_skill", "_Skill|_Stat"),
        ("btn_dashboard btn_auction", "Auction"), ("btn_dashboard btn_siege", "Siege|Castle"), ("btn_dashboard btn_Dungeon", "Dungeon|TimeLimit|Ticket|Colosseum"),
        ("btn_dashboard btn_costume", "Costume"), ("btn_dashboard btn_collection", "Collection"), ("btn_dashboard btn_battlehistory", "_PK"),
        ("btn_dashboard btn_WorldBoss", "Boss"), ("btn_dashboard btn_ranking", "_Ranking"), ("btn_dashboard btn_quest", "_Quest"),
        ("btn_dashboard btn_achievement", "Achievement"), ("btn_dashboard btn_make", "Craft"), ("btn_webevent", "WebEvent|OnTime"),
        ("btn_dashboard btn_localmap", "(Free|Map)Teleport|CommunityMember"),
    ];

    /// <summary>By these a server may take the hero out of the zone or out of the player's hands.</summary>
    static readonly Type[] Orders = [];

    readonly List<string> _faults = [];
    readonly List<IPacket> _said = [];
    Forger _forger = null!;
    int _heroes;

    public static TheoryData<int> Seeds => Forger.Seeds(1);

    protected override bool HasFestivities => true;

    [Theory, MemberData(nameof(Seeds))]
    public void The_game_goes_on_after_any_message(int seed)
    {
        Begin(seed, seed % 2 == 0 ? eEdition.Age18 : eEdition.Age15);
        foreach (var message in Messages.FromServer) Endure(message.GetType(), "");
        End();
    }

    [Theory, MemberData(nameof(Seeds))]
    public void The_game_goes_on_after_any_message_about_an_open_window(int seed)
    {
        Begin(seed, eEdition.Age18);
        foreach (var (buttons, messages) in Windows)
        {
            foreach (var message in Messages.FromServer.Where(message => Regex.IsMatch(message.GetType().Name, messages))) Endure(message.GetType(), buttons);
        }
        End();
    }

    void Begin(int seed, eEdition edition)
    {
        (_forger, GameConfig.Edition) = (new Forger(seed) { Now = Servers.Clock.LocalNow }, edition);
        Arrive(Enter);
    }

    void End() => Assert.True(_faults.Count == 0, string.Join("\n\n", _faults));

    /// <summary>A hero with something of everything, whose client has heard all the lists that a server has for it.</summary>
    void Arrive(Action<Hero> enter)
    {
        enter(new Hero { Name = $"Hero{++_heroes}", CharacterId = _forger.Any([1, 2, 3, 4]) });
        Pipe.Overhear = _forger.Heard.Hear;
        _forger.Heard.Hear(new object[] { Player.Character.Info, Player.Actor.Describe(), Player.Character.Quests });
        Stage.Run(() => Riches.Give(Player, _forger));
        Stage.FoundGuild($"Guild{_heroes}");
        Stage.GuildMate($"Mate{_heroes}");
        Stage.Companion($"Mate{_heroes}");
        Stage.Spawn(1001, 0, 12);
        Frames(30, Frame);
        CloseAll();
    }

    void Endure(Type kind, string buttons)
    {
        _said.Clear();
        try
        {
            foreach (var button in buttons.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Tap(button);
            for (int i = 0; i <= ForgeriesOfAKind && NetworkManager.Instance.IsConnected; i++)
            {
                _said.Add(i == 0 ? (IPacket)Activator.CreateInstance(kind)! : _forger.Forge(kind));
                Pipe.Answer(_said[^1]);
                Frames(2, Frame);
            }
            for (int i = 0; i < 100 && !Stage.IsPlaying && NetworkManager.Instance.IsConnected; i++) Frames(1, Frame);
            CloseAll();
            AssertPlayable();
            if (NoThrow() is { } thrown) throw new InvalidOperationException(thrown);
        }
        catch (Exception error)
        {
            if ((NoThrow() ?? (Orders.Contains(kind) ? null : error.Message)) is { } fault)
                _faults.Add($"FAULT {kind.Name} [{buttons}] {fault}\n   after {string.Join("\n   after ", _said.Select(Messages.Describe))}");
            // A restart that the server has ordered may be half done.
            LoadingManager.initLoadingManager = true;
            Arrive(LogInAnew);
            Errors.Clear();
        }
    }

    string? NoThrow()
    {
        var thrown = Errors.Find(error => error.Contains("   at ") && !error.StartsWith("Handling message") && !error.StartsWith("Receiving message"));
        Errors.Clear();
        return thrown;
    }

    /// <summary>As a player would, with the back key.</summary>
    void CloseAll()
    {
        for (int i = 0; i < 60 && !(Seen.Objects("btn_inventory").Exists(Seen.CanBePressed) && UI.FrontStack() == 0); i++)
        {
            UI.OnBtnBack();
            Frames(1, Frame * 2);
        }
    }

    void AssertPlayable()
    {
        Assert.True(Stage.IsPlaying && NetworkManager.Instance.IsConnected, "The hero has left");
        var from = Me.Transform.Position;
        var home = Place.AtSpawner(Village).Position;
        var goal = home + new Vector3(from.X > home.X ? -2 : 2, 0, 0);
        Zone.CalcNavHeight(ref goal);
        for (int i = 0; i < 50 && Vector3.Distance(Me.Transform.Position, from) < 0.2f; i++)
        {
            ZonePlayer.Instance.CommandMove(eMoveMethod.Long, goal, false);
            Frames(1, Frame);
        }
        Assert.True(Vector3.Distance(Me.Transform.Position, from) >= 0.2f, "The hero does not walk");
        Tap("btn_inventory");
        Assert.True(UI.IsShow(UIName.POPUP_INVENTORY), "The bag does not open");
        CloseAll();
        Assert.True(NetworkManager.Instance.lockPacketCount == 0, "A lock stays");
    }

    void Tap(string button)
    {
        for (int i = 0; i < 50 && !Seen.Objects(button).Exists(Seen.CanBePressed); i++) Frames(1, Frame);
        var found = Seen.Objects(button).Find(Seen.CanBePressed);
        if (found == null) Assert.Fail($"{button} cannot be pressed. To be seen: {string.Join(" | ", Seen.Texts().TakeLast(12))}");
        Press(found);
        Frames(3, Frame);
    }
}
