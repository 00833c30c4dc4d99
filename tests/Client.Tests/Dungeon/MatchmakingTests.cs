/*
 * Searches for a party through the dungeon window and checks client and server side by side: the
 * waiting flag and the timer on the client, the party on the server. Tests begin with a hero in
 * the village, usually call BeginToWait, and then change one thing, such as who is online or
 * whether the hero dies. Where nothing should happen, they let more time pass before they look, so
 * that a late match would be noticed.
 */
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests how matchmaking for party dungeons forms a party, and when it ends.</summary>
public sealed class MatchmakingTests : DungeonGame
{
    const string Find = "partyDungeonView_btn_match";

    static bool IsWaiting => DungeonManager.Instance.waitMatch;
    static bool IsTimerShown => UIManager.Shown<WidgetHudDungeonTimer>() != null;

    /// <summary>
    /// Asks the server and sorts the names, so the order of joining does not matter. A player
    /// without a party gives an empty list.
    /// </summary>
    List<string> Party => Stage.Server.Parties.Of(Player)?.Seats.Select(static seat => seat.Name).Order().ToList() ?? [];

    [Fact]
    public void Matchmaking_forms_a_party_of_similar_levels_and_opens_the_crypt()
    {
        EnterVillage(30);
        // Peer, Senior and Second are at most ten levels away from the hero's 30 and fit. Novice
        // with 12 and Elder with 90 do not.
        foreach (var (name, level) in ((string, short)[])[("Novice", 12), ("Peer", 30), ("Elder", 90), ("Senior", 40), ("Second", 27)])
            Stage.Bot(name, level: level);
        BeginToWait();
        // Suitable players are online from the start, yet after eight seconds there must be no
        // party. The search first waits for more of them.
        Pass(8);
        Assert.True(Sees("UIDungeonParty"));
        Assert.True(Sees("0:08"));
        Assert.Empty(Party);

        // Together with the eight seconds above this allows half a minute for the match.
        Await(() => DungeonManager.Instance.IsPartyDungeonOpen(), 22);
        Assert.Equal(["Hero", "Peer", "Second", "Senior"], Party);
        Assert.False(IsWaiting);
        Assert.False(IsTimerShown);
        Click("WidgetHudPartyDungeon/btn_enter");
        Confirm();
        AwaitZone(Crypt);
        Await(() => Player.Zone.Players.Count == 4, 15);
    }

    [Fact]
    public void Matchmaking_waits_until_a_suitable_player_is_online()
    {
        EnterVillage(30);
        BeginToWait();
        // By now the time for gathering a larger party is over, so a single suitable player is
        // enough and must be matched within three seconds.
        Pass(30);
        Assert.True(IsWaiting);
        Assert.True(IsTimerShown);
        Stage.Bot("Peer", level: 30);
        Await(() => DungeonManager.Instance.IsPartyDungeonOpen(), 3);
        Assert.Equal(["Hero", "Peer"], Party);
    }

    [Theory]
    [InlineData("cancel")]
    [InlineData("journey")]
    [InlineData("cut line")]
    public void Matchmaking_ends_on_client_and_server_if_it_is_cancelled_or_interrupted(string how)
    {
        EnterVillage(30);
        Stage.Bot("Peer", level: 30);
        BeginToWait();
        Pass(3);
        switch (how)
        {
            case "cancel":
                Click("WidgetHudDungeonTimer/btn_cancel");
                break;
            case "journey":
                Play(Stage.Travel(Meadow));
                break;
            default:
                // Taken before the cut, because the player is looked up on the server by this id
                // after the reconnection.
                var id = Player.Id;
                Stage.CutConnection();
                Until(() => IsBoxShown);
                Click("btn_ok2");
                // Waits until the hero is really back in the zone. Otherwise the party could be
                // empty merely because there is no player yet.
                Until(() => Stage.Server.FindPlayer(id) is { IsInZone: true, Actor.IsSpawned: true }, 30);
                break;
        }
        // A search that was still running on the server would have time to match the hero with
        // Peer.
        Pass(15);
        Assert.False(IsWaiting);
        Assert.False(IsTimerShown);
        Assert.Empty(Party);
    }

    [Fact]
    public void Matchmaking_adds_nobody_to_the_party_of_a_dead_hero()
    {
        EnterVillage(30);
        Stage.Bot("Peer", level: 30);
        BeginToWait();
        var boar = Stage.Spawn(1002);
        Stage.Run(() => Servers.Game.Fight.Slay(Player.Actor, boar));
        Pass(15);
        Assert.Empty(Party);
        // Death only holds the match back. The search itself goes on.
        Assert.True(IsWaiting);
    }

    [Fact]
    public void Matchmaking_ends_when_the_player_joins_another_party()
    {
        EnterVillage(30);
        BeginToWait();
        var host = Stage.Bot("Host", level: 30).Player;
        // This party is formed on the server without the search, so the client has to learn from
        // it that the waiting is over.
        Stage.Run(() => Stage.Server.Parties.Add(Stage.Server.Parties.FormParty(host), Player));
        Pass(1);
        Assert.False(IsWaiting);
        Assert.False(IsTimerShown);
        Pass(15);
        Assert.Equal(["Hero", "Host"], Party);
        Assert.False(DungeonManager.Instance.IsPartyDungeonOpen());
    }

    [Theory]
    [InlineData("btn_cancel2")]
    [InlineData("btn_ok2")]
    public void Opening_a_dungeon_ends_the_matchmaking_whatever_the_player_answers(string answer)
    {
        EnterVillage(30);
        BeginToWait();
        // Having a party of one's own does not end the search yet. That is why opening the dungeon
        // brings up the question.
        FoundParty();
        OpenDungeons(0);
        Click("partyDungeonView_btn_open");
        Assert.Equal(Text("UIRaidMatchingInProgressCancel"), BoxMessage);
        Click($"PopUpMessageBox/{answer}");
        Pass(1);
        // The dungeon opens after either answer, and the search must be over in both cases.
        Assert.True(DungeonManager.Instance.IsPartyDungeonOpen());
        Assert.False(IsWaiting);
        Assert.False(IsTimerShown);
        Pass(15);
        Assert.Equal(["Hero", "Mate"], Party);
    }

    [Fact]
    public void Giving_up_the_matchmaking_ends_it_even_if_the_dungeon_does_not_open()
    {
        EnterVillage(30);
        BeginToWait();
        FoundParty();
        OpenDungeons(0);
        Click("partyDungeonView_btn_open");
        var boar = Stage.Spawn(1002);
        // Puts the hero into combat while the question is still on the screen. The answer then
        // ends the search, but the dungeon stays closed.
        Stage.Run(() => boar.Mind!.AddThreat(Player.Actor, 0));
        Await(() => Player.Actor.State == eCharacterState.Battle);
        Click("PopUpMessageBox/btn_ok2");
        Pass(1);
        Assert.False(DungeonManager.Instance.IsPartyDungeonOpen());
        Assert.False(IsWaiting);
        Assert.False(IsTimerShown);
    }

    [Fact]
    public void Matchmaking_is_unavailable_below_the_level_of_the_dungeon()
    {
        EnterVillage(24);
        OpenDungeons(0);
        Assert.False(UIManager.Shown<WindowDungeon>()!.GetVisible(Find));
        // Goes around the hidden button and sends the request directly, so the server has to
        // refuse it as well.
        Send(new CS_DungeonMatch { zoneId = Crypt });
        Assert.False(IsWaiting);
    }

    /// <summary>
    /// Returns only when the client shows the timer and counts as waiting. Without this a later
    /// check that the search has ended could pass because it never began.
    /// </summary>
    void BeginToWait()
    {
        OpenDungeons(0);
        Click(Find);
        Await(() => IsTimerShown, 2);
        Assert.True(IsWaiting);
    }
}
