/*
 * Runs developer commands in the game client and checks their effect there and on the server. The
 * constructor makes the client's own account a game master before a test enters the game. Tests
 * then issue commands through Say or _commands, or feed server messages in with Receive, let game
 * time pass, and read the client's managers as well as the server's Player.
 */
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class GameMasterTests : ItemGame
{
    readonly DevCommands _commands = new();

    public GameMasterTests() => Servers.Options.GameMasters.Add(QWAccountDesktop.AccountName);

    [Fact]
    public void Game_master_commands_change_client_and_server_and_survive_a_new_login()
    {
        Enter();
        // Setting the gold twice shows that the command replaces the amount: 5000 and then 700
        // must leave 700, not 5700. Ticket kind 3 is read back below as towerTicket.
        Say("/level 10", "/setgold 5000", "/setgold 700", $"/makeitem {Potion} 7", "/ticket 3 4", "/freeticket 0 9");
        Check();
        Say("/zonemove 2");
        // Both conditions are needed, because the stage is also playing before the change of zone
        // begins.
        Play(Until(() => Stage.IsPlaying && SceneLoader.Instance.enterZoneId == Meadow));
        // After a new login the same values must come from what the server kept, not from what the
        // client still remembered.
        LogInAnew();
        Check();
        Assert.Equal(Meadow, Player.Zone.Id);

        void Check()
        {
            var tickets = DungeonManager.Instance.GetMyTicket();
            Assert.Equal(10, (int)Mine.level);
            Assert.Equal(700L, Mine.gold);
            Assert.Equal(4, tickets.towerTicket);
            Assert.Equal(9, (int)tickets.dungeonFreeTicket);
            // A lower bound is enough here, so potions the hero held beforehand do no harm.
            Assert.True(Goods.Count(Player, Potion) >= 7);
            AssertBothSidesAgree();
        }
    }

    [Fact]
    public void Stats_are_reported_only_if_client_and_server_differ()
    {
        Enter();
        Say("/checkstat");
        Assert.False(Reports());
        // A made-up list with the single value -1 cannot match the hero's stats, so this time a
        // report must appear.
        Receive(new SC_DebugCharacterStat { statValues = [-1] });
        Assert.True(Reports());

        // A reply with an error result must not be applied. If it were, its value2 would turn the
        // ticket count from 0 into 5.
        Receive(new SC_GMCommand { result = eCommonResult.InvalidPacket, command = eGMCmdType.SetDungeonTicket, value2 = 5 });
        Assert.Equal(0, DungeonManager.Instance.GetMyTicket().dungeonTicket);

        // The list can be null while there are no system lines; comparing with true turns that
        // null into false.
        static bool Reports() => ChatManager.Instance.GetChatListData(eChatType.System)?.Exists(static line => line.chat.Contains("싱크")) == true;
    }

    [Fact]
    public void Chat_lines_of_a_game_master_have_their_own_colour()
    {
        Enter();
        Say("Good evening");
        Assert.StartsWith(TextParser.GetColoredTypeString(eChatType.Normal, border: true, isGm: true),
            ChatManager.Instance.GetChatListData(eChatType.Normal)![^1].BuildText, StringComparison.Ordinal);
    }

    [Fact]
    public void Debug_markers_show_server_positions_until_the_position_loop_stops()
    {
        Enter();
        var markers = PathFindingManager.Instance.mapPositionDictionary;
        // The command is a switch: this call starts the loop and the next one stops it.
        _commands.PositionLoop();
        _commands.ZoneIds();
        Pass(0.5f);
        // Both key sets are sorted because a dictionary promises no order.
        Assert.Equal(Zone.ZCCDictionary.Keys.Order(), markers.Keys.Order());
        Assert.Equal($"s_{Player.Actor.Id}\n", markers[Player.Actor.Id].GetComponent<DebugStateComponent>()!.serverString);
        _commands.PositionLoop();
        Pass(0.5f);

        // Receives the position of an unknown character twice, and a third position without a state.
        PathFindingManager.Instance.isCharacterPositionLoop = true;
        // Positions and states are paired by index. Id 9999 comes twice but gets one marker, and
        // 9998 at index 2 has no state and gets none. The single result also shows that the
        // markers of the first loop are gone.
        Receive(new SC_CheatCharacterPosition { positions = [new() { zId = 9999 }, new() { zId = 9999 }, new() { zId = 9998 }], states = [new(), new()] });
        Assert.Equal("ServerPosErr 9999", Assert.Single(Scenes.FindAll<DebugStateComponent>()).Name);
        _commands.PositionLoop();
        Assert.Empty(Scenes.FindAll<DebugStateComponent>());

        _commands.Sections();
        Pass(0.2f);
        Assert.NotEqual(0, PathFindingManager.Instance.Object.FindDeep("SectionThreadBoundary")!.Transform.ChildCount);
    }

    [Fact]
    public void Circularly_linked_skill_areas_are_drawn_once_and_disappear()
    {
        Enter();
        var circle = new SkillUnit { scopeType = eSkillScopeType.Circle, scopeRange1 = 50, applyTime = [100, 400] };
        var fan = new SkillUnit { scopeType = eSkillScopeType.Fan, scopeRange2 = 7 };
        // The two units link to each other, so drawing that followed links without remembering
        // visited units would never end.
        circle.linkUnit = [fan];
        fan.linkUnit = [circle];
        SkillScopeDraw.CreateSkillScopeDraw(circle, Vector3.Zero, Vector3.Zero, Vector3.UnitZ, camera: null, allSquence: true, 0, 0);
        var drawn = Scenes.FindAll<SkillScopeDraw>();
        // Triangles holds three indices per triangle, hence the division by 3. The circle comes
        // first with 72 triangles, then the fan with 2.
        Assert.Equal([72, 2], drawn.Select(scope => scope.meshFilter!.Mesh!.Triangles.Length / 3));
        Pass(0.3f);
        Assert.Equal("r1 50 r2 0 t:300 n:1", drawn[0].strApplyTime);
        Pass(1.5f);
        Assert.Empty(Scenes.FindAll<SkillScopeDraw>());
    }

    [Fact]
    public void The_test_runner_teleports_and_walks_until_it_is_stopped()
    {
        Enter();
        // The target is moved to the nearest ground so that the hero can stand there. Value throws
        // if no ground is found.
        var from = Player.Zone.Ground.Nearest(Player.Actor.Position + new Vector3(6, 0, 0))!.Value;
        var to = Player.Actor.Position;
        TestRunner.Run(2, from, to);
        Pass(3);
        Assert.InRange(Vector3.Distance(Player.Actor.Position, from), 0, 2);
        Pass(6);
        Assert.InRange(Vector3.Distance(Player.Actor.Position, to), 0, 3);
        TestRunner.End();
        Pass(17);
        // The start point is about 6 units from here, so a runner that had gone back to it would
        // fall outside the range of 3.
        Assert.InRange(Vector3.Distance(Player.Actor.Position, to), 0, 3);
    }

    [Fact]
    public void The_quest_runner_completes_quests_without_player_input()
    {
        const int aim = 10043;
        Enter();
        _commands.QuestRunner();
        _commands.QuestRunnerPower();
        // The counter covers the whole run, not the time since the last finished quest: after 900
        // played seconds below the aim, the test fails and reports where the hero is and what is
        // on the screen.
        for (var seconds = 0; Step() < aim; seconds++)
        {
            if (seconds == 900)
                Assert.Fail($"The runner is stuck at {Step()} in zone {Player.Zone.Id} at {Player.Actor.Position}, {ZonePlayer.Instance.GetAutoPlayType()}: {string.Join(" | ", ScreenQuery.Texts())}");
            Pass(1);
        }

        // Single throws unless the character has exactly one epic quest, so the id read here is
        // unambiguous.
        int Step() => Player.Character.Quests.Single(quest => quest.questData is EpicQuestData).questId;
    }

    /// <summary>
    /// Sends all lines in order with no pause between them, then lets 0.2 seconds pass for the
    /// replies.
    /// </summary>
    void Say(params string[] lines)
    {
        foreach (var line in lines)
            ConsoleCheat.Instance.Say(line);
        Pass(0.2f);
    }

    /// <summary>
    /// Tests the condition before each step, so nothing is yielded if it already holds.
    /// </summary>
    static IEnumerable<object?> Until(Func<bool> isDone)
    {
        while (!isDone())
            yield return null;
    }
}
