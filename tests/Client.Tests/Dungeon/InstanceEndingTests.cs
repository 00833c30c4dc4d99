/*
 * Takes the hero into every kind of dungeon, brings the run to an end and checks where he stands,
 * whether he can act and what he has paid. The main test crosses Kind with Ending: after GoInto it
 * clears the recorded messages, lets End finish the run and then compares client and server. End
 * uses Win for victories and hands the ways out that differ by kind to LeaveByBackKey and
 * LeaveAfterDeath. The other tests cover restarts, logging out, expulsion from the guild and the
 * result window.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Ends every kind of dungeon in every way: the hero always gets out, with HUD and controls, and has paid once.</summary>
public sealed class InstanceEndingTests : DungeonGame
{
    [Theory]
    [InlineData(Kind.Colosseum)]
    [InlineData(Kind.Lair)]
    [InlineData(Kind.WorldRaid)]
    public void A_player_who_restarts_the_game_returns_to_his_dungeon(Kind kind)
    {
        EnterVillage(60);
        var zone = GoInto(kind);
        StartClientAnew();
        AwaitZone(zone);
        Assert.False(Player.Zone.Instance!.IsOver);
    }

    [Fact]
    public void Logging_out_in_a_dungeon_leaves_it()
    {
        EnterVillage(60);
        GoInto(Kind.Colosseum);
        StartClientAnew(signsOut: true);
        AwaitZone(Village);
    }

    [Fact]
    public void A_player_expelled_while_offline_does_not_return_to_the_guild_raid()
    {
        EnterVillage(60);
        GoInto(Kind.GuildRaid);
        var id = Player.Id;
        List<int> seen = [];
        // The callback works on the server while the player is offline. It also starts recording
        // spawns, so that even a brief return to the raid before the village would be seen.
        StartClientAnew(() => Stage.Run(() =>
        {
            Stage.Server.Guilds.Of(id)!.Roster.RemoveAll(entry => entry.charGuId == id);
            Stage.Server.World.Spawned += player => seen.Add(player.Zone.Id);
        }));
        AwaitZone(Village);
        Assert.Equal([Village], seen);
    }

    [Fact]
    public void An_expelled_guild_member_is_sent_out_of_the_guild_raid()
    {
        EnterVillage(60);
        GoInto(Kind.GuildRaid);
        Stage.Run(() =>
        {
            var guild = Stage.Server.Guilds.Of(Player)!;
            Stage.Server.Guilds.RemoveMember(guild, guild.Entry(Player.Id)!, eGuildMemberPosition.Banished, eGuildCommand.None);
        });
        AwaitZone(Village);
    }

    [Theory]
    [InlineData(Kind.Solo)]
    [InlineData(Kind.Rift)]
    public void A_return_scroll_asks_for_confirmation_before_it_leaves_a_dungeon(Kind kind)
    {
        const int ReturnScroll = 1102;
        EnterVillage();
        var zoneId = GoInto(kind);
        var scroll = Stage.Give(ReturnScroll)!;
        Pass(1);
        InventoryManager.instance.UseItem(Held(scroll), 0, is_auto_use: false);
        // Five seconds without an answer must not carry the hero away; the scroll takes effect
        // only after Confirm.
        Pass(5);
        Assert.True(IsIn(zoneId));
        Confirm();
        AwaitZone(Village);
    }

    [Theory]
    [InlineData(Kind.WorldRaid, nameof(PopupWorldRaidResult))]
    [InlineData(Kind.Colosseum, nameof(PopupColosseumResult))]
    [InlineData(Kind.Solo, nameof(PopupColosseumResult))]
    public void The_result_is_shown_again_after_a_reconnection_but_the_prize_is_paid_once(Kind kind, string result)
    {
        EnterVillage(60);
        var zoneId = GoInto(kind);
        Await(() => Player.Zone.Actors.Exists(static actor => actor.Ai.IsMonster()), 60);
        Win(Player.Zone.Instance!);
        Await(() => ScreenQuery.Objects(result).Count == 1, 10);
        // Noted once the result is on screen, when the prize has been paid. The sum over several
        // currencies and items changes if any of them is paid again after the reconnection.
        var prizes = Prizes();
        CutLine(away: 8);
        Await(() => ScreenQuery.Objects(result).Count == 1, 5);
        Pass(3);
        Assert.Equal((zoneId, prizes), (Player.Zone.Id, Prizes()));
        Await(() => IsIn(Village), 40);

        long Prizes() => Stage.Run(() => ((int[])[Gold, Gems, RaidPoints, 1201, 1601]).Sum(itemId => Goods.Count(Player, itemId)));
    }

    [Fact]
    public void Escape_pressed_as_the_result_opens_does_not_close_it()
    {
        EnterVillage(60);
        GoInto(Kind.Party);
        Await(() => Player.Zone.Actors.Exists(static actor => actor.Ai.IsMonster()), 60);
        Pipe.Forget();
        // Advances one frame at a time and stops as soon as the result is shown, so the first
        // Escape comes right at its opening. A second later the same key must work and send one
        // request to leave.
        while (!UIManager.IsShown<PopupDungeonResult>())
        {
            if (!Player.Zone.Instance!.IsOver)
                Play(Stage.Defeat());
            Frames(1);
        }
        Press(Key.Escape);
        Assert.Single(ScreenQuery.Objects(nameof(PopupDungeonResult)));
        Assert.Empty(Sent<CS_ZoneLeave>());
        Pass(1);
        Press(Key.Escape);
        Assert.Single(Sent<CS_ZoneLeave>());
    }

    /// <summary>
    /// BackKey is a victory whose result is closed by the player, whereas Won waits for the dungeon
    /// to send him out. LostConnection returns to the run and then lets its time expire.
    /// </summary>
    public enum Ending { Won, TimeOver, Dead, BackKey, LostConnection, Lobby }

    /// <summary>All combinations but two: timed dungeons cannot be won, so they have no result to close with the back key either.</summary>
    public static TheoryData<Kind, Ending> Cases =>
        [.. from kind in Enum.GetValues<Kind>() from ending in Enum.GetValues<Ending>()
            where kind != Kind.Timed || ending is not (Ending.Won or Ending.BackKey) select (kind, ending)];

    [Theory]
    [MemberData(nameof(Cases))]
    public void The_hero_leaves_each_dungeon_alive_after_each_ending(Kind kind, Ending ending)
    {
        EnterVillage(60);
        var zoneId = GoInto(kind);
        var run = Player.Zone.Instance;
        // From here on just the messages of the ending are recorded, which the count of
        // CS_ZoneLeave below depends on.
        Pipe.Forget();

        End(kind, ending, run);
        Await(() => Stage.IsPlaying && !IsIn(zoneId) && ZonePlayer.Instance.isCanInputcontrol, 90);
        // Plays another eight seconds (32 frames of 0.25), so that a late second request to leave
        // or a HUD hidden again would be noticed.
        Frames(32, 0.25f);

        Assert.False(Player.Zone.IsInstanced);
        Assert.False(Player.Actor.IsDead);
        Assert.False(Me.GetCharacterAi().IsDead());
        Assert.Single(Sent<CS_ZoneLeave>());
        Assert.NotEqual(VYRExtensions.idxLayerHide, UI.GetUIPanel(UIManager.eUIPanelType.Widget)!.Object.Layer);
        Assert.True(ZonePlayer.Instance.isCanInputcontrol);
        Assert.False(UIManager.IsShown<WidgetHudTime>());
        // The hero starts with 3, 3 and 1 tickets. The crypt takes one of the first, rift and
        // tower share the second, and the trial uses up its only one, so a tower run must end with
        // (3, 2, 1).
        Assert.Equal(
            (kind == Kind.Party ? 2 : 3, kind is Kind.Rift or Kind.Tower ? 2 : 3, kind == Kind.Solo ? 0 : 1),
            (OwnTickets.dungeonFreeTicket, OwnTickets.towerFreeTicket, OwnTickets.soloEventDungeonFreeTicket));
        AssertBothSidesAgree();
    }

    void End(Kind kind, Ending ending, Instance? run)
    {
        switch (ending)
        {
            case Ending.Won or Ending.BackKey:
                Win(run!);
                // These two stay open after a victory, so the hero has to walk out himself for
                // either ending.
                if (kind is Kind.Tower or Kind.Lair)
                {
                    Click("btn_exitdungeon");
                    Confirm();
                }
                else if (ending == Ending.BackKey)
                    LeaveByBackKey(kind);
                break;
            case Ending.TimeOver:
                Stage.TimeLeft(0.5f);
                break;
            case Ending.Dead:
                Stage.Die();
                LeaveAfterDeath(kind);
                break;
            case Ending.LostConnection:
                Pipe.Cut();
                Confirm();
                // The finished loading shows that the client has entered again; IsPlaying alone
                // could still be true from before the cut.
                Await(() => Sent<CS_ZoneLoadingFinish>().Count > 0 && Stage.IsPlaying);
                Pass(1);
                Assert.Same(run, Player.Zone.Instance);
                Stage.TimeLeft(0.5f);
                break;
            case Ending.Lobby:
                // This sends the one CS_ZoneLeave that the test expects, so the start button must
                // not cause another.
                ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
                Await(() => SceneLoader.Instance.mSceneType == eSceneType.Lobby && !LoadingManager.IsShow);
                Click("btn_start");
                break;
        }
    }

    void Win(Instance run)
    {
        var clears = 0;
        // Registered before the first kill, or a quick victory could go uncounted. Bots clear the
        // dungeon too and are left out, so the total must be 1.
        Servers.Game.PlayerEvents.On(PlayerEventKind.ClearedDungeon, playerEvent => clears += playerEvent.Player.BotPlayer is null ? 1 : 0);
        while (!run.IsOver)
            Play(Stage.Defeat());
        Pass(3); // the result appears a moment after the last monster's death
        Assert.Equal(1, clears);
    }

    /// <summary>
    /// Closes the result with the back key, which also leaves the dungeon. From the colosseum and the trial, the server removes the hero instead.
    /// Guild raids have no result.
    /// </summary>
    void LeaveByBackKey(Kind kind)
    {
        if (kind == Kind.GuildRaid)
            return;
        // A notice with a title covers the result and takes the first press.
        if (UIManager.Shown<PopupHudMessageBoxWith>() != null)
            PressBack();
        PressBack();
        Assert.Equal(kind is Kind.Colosseum or Kind.Solo ? 0 : 1, Sent<CS_ZoneLeave>().Count);
    }

    void LeaveAfterDeath(Kind kind)
    {
        Pass(3);
        // Colosseum, rift and trial have no case here: the hero does nothing, and the dungeon has
        // to send him out itself.
        switch (kind)
        {
            case Kind.Timed:
                Click("btn_restartstartpoint");
                break;
            case Kind.WorldRaid:
                Click("btn_restartstartpoint");
                Confirm();
                break;
            case Kind.Lair:
                Click("btn_exit");
                Confirm();
                break;
            // Reviving at the starting point leaves the hero inside these dungeons, so he needs
            // the exit button as well. Open popups are hidden first because they could cover it.
            case Kind.Tower or Kind.Party or Kind.GuildRaid:
                Click("btn_restartstartpoint");
                Pass(3);
                UI.AllHide(UIType.Popup, fromUI: null, null);
                Click("btn_exitdungeon");
                Confirm();
                break;
        }
    }
}
