/*
 * Plays an idle player in a zone and checks when bots approach with a trade or their guilds with
 * an alliance. EnterTown sets the edition before the hero enters and then empties the zone, so
 * that Stroller and the spawn calls decide who is near. Wait jumps the server's clock over the
 * long pauses between proposals, and the following Until or Pass gives the bots time to act. The
 * proposals are observed through the popups that the client shows and are answered by pressing
 * their buttons.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Trades and alliances that bots propose on their own to a player who is idle in a town.</summary>
public sealed class BotRequestsTests : SocialGame
{
    const int HalfAnHour = 30 * 60;

    static bool IsAskedToTrade => UIManager.IsShown<PopupTradeAlarm>();

    /// <summary>
    /// The first minute shows that a newly arrived player is left alone. The second half hour shows
    /// that a proposal, even one whose trade was cancelled, is not repeated on the same day.
    /// </summary>
    [Fact]
    public void A_bot_approaches_an_idle_player_and_proposes_a_trade_once_a_day()
    {
        EnterTown(eEdition.Age18);
        var willa = Stroller("Willa", 12);
        Pass(60);
        Assert.False(IsAskedToTrade);

        Wait(HalfAnHour);
        Until(() => IsAskedToTrade, 20);
        Assert.InRange(willa.Actor.DistanceTo(Player.Actor), 0, 5);
        Pass(1);
        Press(ScreenQuery.Objects("PopupTradeAlarm/btn_accept")[0]);
        Until(() => UIManager.IsShown<PopupTrade>(), 3);
        Stage.Tell("Willa", new CS_ItemTrade_Cancel());
        Until(() => !UIManager.IsShown<PopupTrade>(), 3);

        Wait(HalfAnHour);
        Pass(30);
        Assert.False(IsAskedToTrade);
    }

    [Theory]
    [InlineData("stands about", true)]
    [InlineData("fights", false)]
    [InlineData("is in the wild", false)]
    [InlineData("is too young", false)]
    [InlineData("has blocked her", false)]
    [InlineData("plays the edition without trade", false)]
    public void Bots_propose_trades_only_to_idle_players_who_may_trade(string what, bool isAsked)
    {
        // Age 29 is a level here, one of the two casts to short that the conditional needs, since
        // it would otherwise yield an int.
        EnterTown(what == "plays the edition without trade" ? eEdition.Age15 : eEdition.Age18, what == "is too young" ? (short)29 : (short)40, what == "is in the wild" ? Meadow : Village);
        var willa = Stroller("Willa", 2);
        if (what == "has blocked her")
            Stage.Run(() => Player.Character.Blocked.Add(willa.Id));
        if (what == "fights")
        {
            var boar = Stage.Spawn(1002);
            Stage.Run(() => boar.Mind!.AddThreat(Player.Actor, 5));
            Until(() => Player.Actor.State == eCharacterState.Battle, 10);
        }
        // Ends the quiet period directly, so that eight seconds suffice and the refused cases
        // cannot pass merely because it is too early.
        Stage.Run(() => Player.LeftInPeaceUntil = 0);
        Pass(8);
        Assert.Equal(isAsked, IsAskedToTrade);
        // A bot that may not ask has to give up silently, without an error message on the player's
        // screen.
        Assert.Null(ToastMessage);
    }

    [Fact]
    public void Bot_guilds_offer_an_alliance_once_a_day_to_guilds_of_three()
    {
        // Bots propose no trades in this edition, so no trade popup can appear during the long
        // waits.
        EnterTown(eEdition.Age15);
        Stage.BotGuilds();
        Stage.FoundGuild("Dawn", 5);
        Stage.GuildMate("Willa");
        Servers.Options.HasBots = true;
        Wait(HalfAnHour);
        Pass(50);
        Assert.Null(UIManager.Shown<PopupAllianceRequest>());

        // The founder and Willa made two members, which was too few; Hazel is the third, and the
        // offer arrives without another half hour of waiting.
        Stage.GuildMate("Hazel");
        Until(() => UIManager.IsShown<PopupAllianceRequest>(), 60);
        Pass(1);
        Press(ScreenQuery.Objects("PopupAllianceRequest/btnReject")[0]);
        Wait(HalfAnHour);
        Pass(60);
        Assert.Null(UIManager.Shown<PopupAllianceRequest>());

        Wait(24 * 60 * 60);
        Until(() => UIManager.IsShown<PopupAllianceRequest>(), 60);
        Pass(1);
        Press(ScreenQuery.Objects("PopupAllianceRequest/btnAccept")[0]);
        Until(() => GuildManager.instance.dynamicAllianceGuildIDs is { Count: > 0 }, 3);
    }

    void EnterTown(eEdition edition, short level = 40, int zoneId = Village)
    {
        GameConfig.Edition = edition;
        Enter(new Showcase.Hero { ZoneId = zoneId, Level = level });
        Stage.EmptyZone();
    }

    /// <summary>Adds a bot that strolls by itself.</summary>
    Player Stroller(string name, float east)
    {
        var bot = Stage.Bot(name, level: 30, east: east);
        Stage.Run(() => bot.Strolls = true);
        return bot.Player;
    }

    void Wait(int seconds) => Servers.Clock.Advance(TimeSpan.FromSeconds(seconds));
}
