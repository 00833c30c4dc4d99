/*
 * Sets up and steers a castle siege for client tests. EnterCastle comes first: it puts the hero
 * into the castle's zone, founds his guild, adds the bot guilds and grants the castle unless the
 * owner is null. Phase and BeginBattle then move the siege on, while OpenInfo and OpenCastles lead
 * to its windows.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Plays the master of the guild Lions in the castle's zone. The Wardens own the castle by default.</summary>
public abstract class SiegeGame : GuildGame
{
    protected const int CastleZone = 11, Scroll = 1101;

    protected static SiegeManager Sieges => SiegeManager.instance;
    protected static bool ShowsGauge => UIManager.IsShown<WidgetHudSiegeCrown>();

    protected void EnterCastle(float x = 78, float z = 54, string? owner = "Wardens", int characterId = 1)
    {
        Engine.Localization.Language = "English";
        Enter(new Hero { CharacterId = characterId, Level = 40, ZoneId = CastleZone, At = new(x, z) });
        Stage.FoundGuild("Lions", 5);
        Stage.BotGuilds();
        if (owner is not null)
            Stage.GrantCastle(owner, 1000, 100);
        Frames(8);
    }

    protected void Phase(string phase, float seconds = 1800)
    {
        Stage.SiegePhase(phase, seconds);
        Frames(8);
    }

    /// <summary>Lets <paramref name="bidder"/> win the bidding, and begins the battle.</summary>
    protected void BeginBattle(string bidder = "Lions")
    {
        // The bid has to fall into the bidding phase, so that phase is started before the battle.
        Phase("bidding");
        Stage.SiegeBid(bidder, 50_000);
        Phase("battle");
        PassSeconds(2);
    }

    protected void TakeCrown()
    {
        Stage.SiegeBreak("door");
        Play(Stage.StepTo(80, 88));
        Stage.SiegeBreak("tower");
        PassSeconds(7);
    }

    /// <summary>
    /// The buttons count from 1 and the enum from 0, so the first tab is btn_infotab1. If the popup
    /// is already open, a call just switches tabs.
    /// </summary>
    protected void OpenInfo(PopupSiegeInfo.SiegeInfoTab tab)
    {
        if (!UIManager.IsShown<PopupSiegeInfo>())
            Click("btn_siegeinfo");
        Frames(10);
        Click($"btn_infotab{(int)tab + 1}");
    }

    /// <summary>
    /// Numbers start at 0 here and have two digits, as in CardMenuSide00.
    /// </summary>
    protected void OpenCastles(WindowSiegeManage.SiegeManageInfoTab tab)
    {
        if (!UIManager.IsShown<WindowSiegeManage>())
            OpenFromMenu("btn_siege");
        Click($"CardMenuSide{(int)tab:D2}");
        Frames(10);
    }

    protected SavedGuild BotGuild(string name) => Servers.Game.Guilds.Find(Player.ServerGroupId, name)!;
    protected long IdOf(string guildName) => BotGuild(guildName).Id;

    /// <summary>
    /// Adds up one item over the letters of that kind; without such a letter the sum is 0.
    /// </summary>
    protected static long Mailed(SavedCharacter to, eMailSubType kind, int itemId = Gold) =>
        to.Letters.Where(letter => letter.SubType == kind).SelectMany(letter => letter.Attachments).Where(piece => piece.itemId == itemId).Sum(piece => piece.count);
}
