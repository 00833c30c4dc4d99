/*
 * Looks for state that survives a change it should not survive. The main test fills the windows
 * with one hero's data, makes a change, records the visible texts, and compares them with those
 * after a new login of the same hero. The other tests watch single objects across a journey: an
 * area trigger must have let go of the hero, and managers first used during loading must remain
 * the ones in use. Static state is the subject here, so the order of steps within a test matters.
 */
using System.Collections;
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>State of one zone, connection, language or character must not leak into the next: all windows look as after a new start.</summary>
public sealed partial class StateLeakTests : QuestGame
{
    static readonly string[] Windows =
    [
        UIName.WINDOW_QUEST, UIName.POPUP_INVENTORY, UIName.POPUP_CHARACTER_STATUS, UIName.WINDOW_SKILL_MANAGER, UIName.WINDOW_PET, UIName.POPUP_COMMUNITY,
        UIName.WINDOW_DUNGEON, UIName.WINDOW_MAP, UIName.WINDOW_SIEGE_MANAGE, UIName.WINDOW_RANKING, UIName.WINDOW_RECORDER, UIName.WINDOW_EVENT,
    ];

    /// <summary>
    /// Computed anew at each use, so a box that should stay in place has to be taken once and kept.
    /// </summary>
    static AreaBox HeroStandsIn => new(Me.Transform.Position - new Vector3(2), Me.Transform.Position + new Vector3(2));

    [Theory]
    [InlineData("another zone and back")]
    [InlineData("a lost connection")]
    [InlineData("another hero")]
    [InlineData("another language")]
    public void Windows_show_no_old_state_after_a_change_of_zone_connection_hero_or_language(string way)
    {
        Enter(new Hero { Level = 31 });
        Stage.Give(Potion, 3);
        // The result is ignored: opening all windows once fills them with the old state that must
        // be gone later.
        Look();
        Stage.Spawn(Slime);
        Frames(5);
        // Selects a target, which the first line of Look would reveal if it were kept.
        ZonePlayer.Instance.Pick(Zone.ZCCList.Find(other => other.GetCharacterAi().charId == Slime), isAuto: false, isInteraction: false);
        var name = Player.Name;
        switch (way)
        {
            case "another zone and back":
                Play(Stage.Travel(Meadow));
                Play(Stage.Travel(Village));
                break;
            case "a lost connection":
                CutLine();
                break;
            case "another hero":
                name = "Second";
                // Name, id and level all differ from the first hero, so any value taken over from
                // him shows up in the texts.
                var second = Stage.Own(new Hero { Name = name, CharacterId = 4, Level = 12 });
                ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
                Pass(8);
                Scenes.Find<LobbyPacketHandler>()!.SendCharacterSelect(second.Info.id);
                Until(() => Stage.IsPlaying);
                break;
            default:
                // A change of language neither leaves the zone nor reconnects, so the target is
                // released by hand to match the fresh login.
                ZonePlayer.Instance.ReleasePickingZCC();
                // Comparing joined lines with an empty text makes a failure print the stored texts
                // themselves.
                Assert.Equal("", string.Join('\n', KeptTexts()));
                WindowOption.SetLanguage("English");
                break;
        }
        Pass(10);
        var seen = Look();
        // Logs in with the name of the hero who is playing now, which is "Second" in one case, so
        // both lists describe the same hero in the same language.
        LogInAnew(new Hero { Name = name, ZoneId = 0 });
        Pass(10);
        var fresh = Look();
        // Comes before the comparison, so a difference between the lists does not leave the game
        // in English.
        WindowOption.SetLanguage("한국어");
        Assert.Equal(fresh, seen);
    }

    [Fact]
    public void An_area_trigger_of_one_zone_does_not_react_to_the_same_position_in_another()
    {
        Enter(new Hero { ZoneId = Village, At = new(100, 90) });
        // The box is fixed at the hero's place in the village and does not follow him to the
        // meadow.
        var area = EventManager.Trigger.GetAreaTrigger(HeroStandsIn);
        var units = EventManager.Trigger.GetUnitTrigger();
        area.onArea += (_, _) => { };
        area.ExecuteTrigger();
        Until(() => area.condition == eAreaTriggerType.In);
        eAreaTriggerType? onArrival = null;
        // Reads the trigger at the moment a player is created in the new zone. The value stays
        // null if that never happens, which fails the test as well.
        units.onCreatePlayer += (_, _) => onArrival = area.condition;
        Play(Stage.Travel(Meadow, 20, 200));
        Assert.Equal(eAreaTriggerType.Out, onArrival);
    }

    [Fact]
    public void Managers_created_while_a_zone_loads_stay_in_use_after_the_arrival()
    {
        Enter();
        Play(AskingAllTheWay(Stage.Travel(Meadow, 20, 200)));
        // Taken while the loading scene may still be open, then compared after it has closed, when
        // a second set of managers would have replaced these.
        var zone = Zone;
        var player = ZonePlayer.Instance;
        Until(() => Scenes.ByName(SceneLoader.cstrLoadingSceneName) == null);
        Frames(2);
        Assert.Equal((zone, player), (Zone, ZonePlayer.Instance));
        Assert.Equal(Player.Actor.Id, Me.GetCharacterAi().zId);
        Assert.Contains(Me, Zone.ZCCList);
        Assert.False(IsBoxShown);

        // Runs lazily with the journey: the three managers are asked for before every frame is
        // passed on, so also in the middle of loading.
        static IEnumerable AskingAllTheWay(IEnumerable journey)
        {
            foreach (var frame in journey)
            {
                Assert.NotNull(ZoneManager.Instance);
                Assert.NotNull(ZonePlayer.Instance);
                Assert.NotNull(ZoneCameraMain.Instance);
                yield return frame;
            }
        }
    }

    /// <summary>Returns the texts of all windows and their tabs, without clocks and countdowns.</summary>
    List<string> Look()
    {
        // Counts twice, because the ranking window marks players as new after their first count.
        Stage.CountRankings();
        Stage.CountRankings();
        List<string> seen = [$"target {ZonePlayer.Instance.pickingZCC.Get() != null}, auto {ZonePlayer.Instance.HasAutoPlay()}, locked {UI.IsLockStack()}, taught {UI.isOnTutorial}"];
        foreach (var path in Windows)
        {
            UI.ShowUI(path, 0);
            Pass(1);
            var window = UI.GetUI(path)!;
            var tab = 0;
            // Windows without tabs are read once, as tab 0. With three cards, tabs 0, 1 and 2 are
            // read, and the missing card 3 ends the loop.
            do
            {
                if (tab > 0)
                {
                    PopupMenuSide.ChangeTab(tab);
                    Pass(0.5f);
                }
                // The prefix of window, tab and label shows where two lists differ. Clocks are cut
                // out because they would differ between any two looks.
                seen.AddRange(window.Object.AllInChildren<Label>().Where(label => label.IsVisible && label.Text.Length > 0)
                    .Select(label => $"{path} {tab}/{label.Name}: {Running().Replace(label.Text, "")}"));
                tab++;
            }
            while (UIManager.Shown<PopupMenuSide>() is { } tabs && tabs.GetCard(tab) != null);
            // Each window is closed before the next opens, so the tab menu found above belongs to
            // the current window.
            window.Hide();
            Frames(3);
        }
        return seen;
    }

    /// <summary>
    /// Returns Korean texts that managers store. Managers should store localization keys, because a stored text stays Korean in another language. Leaves
    /// out the auction's item names, which are collected again at the first search in another language.
    /// </summary>
    static List<string> KeptTexts()
    {
        // Texts of one or two characters are left out, as they would match unrelated values by
        // chance.
        var texts = Localization.Keys.Select(Localization.Get).Where(static text => text is { Length: > 2 } && Hangul().IsMatch(text)).ToHashSet();
        return ClientState.Read().FindAll(line => !line.StartsWith("Auction.autocomplate", StringComparison.Ordinal) && Parts().Split(line).Any(part => texts.Contains(part.Trim())));
    }

    [GeneratedRegex("[가-힣]")]
    private static partial Regex Hangul();

    /// <summary>
    /// Cuts a line of state into its values: "a=x y b=2" becomes "a", "x y" and "2", so a text that
    /// contains spaces stays whole.
    /// </summary>
    [GeneratedRegex(@"[=:()\[\]]| \w+=")]
    private static partial Regex Parts();

    [GeneratedRegex(@"\d+:\d+(:\d+)?")]
    private static partial Regex Running();
}
