using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    const int BiddingEvent = 21, PreparationEvent = 22, BattleEvent = 23;

    public SavedCastle Castle => Server.Castles.Find(ServerGroupId, 1)!;
    public SiegeBattle Siege => Castle.Battle ?? throw new InvalidOperationException("No siege is fought");

    /// <summary>Gives the castle to a guild, with the given taxes in it.</summary>
    [Step("castle")]
    public void GrantCastle(string guildName, long gold = 0, long cash = 0) => Run(() =>
    {
        Server.Castles.Grant(Castle, BotGuild(guildName));
        Castle.Record.accumGold = gold;
        Castle.Record.accumCash = cash;
        Player.Send(new SC_CastleInfo { castleList = [Server.Castles.Describe(Castle)] });
    });

    /// <summary>Ends the current phase and starts "bidding", "blind", "preparation", "battle" or "peace". The bots' guilds then act only on request.</summary>
    /// <param name="seconds">length of the phase; for "bidding", of its open part</param>
    [Step("siege")]
    public void SiegePhase(string phase, float seconds = 1800) => Run(() =>
    {
        var schedule = Server.Schedule;
        var length = TimeSpan.FromSeconds(seconds);
        Server.Sieges.Rivals.ActAlone = false;
        foreach (var id in (int[])[BiddingEvent, PreparationEvent, BattleEvent])
            schedule.End(id);
        switch (phase)
        {
            case "bidding": schedule.Start(BiddingEvent, length + TimeSpan.FromMinutes(Castle.Row.blindBiddingMinutes)); break;
            case "blind": schedule.Start(BiddingEvent, length); break;
            case "preparation": schedule.Start(PreparationEvent, length); break;
            case "battle": schedule.Start(BattleEvent, length); break;
            case not "peace": throw new ArgumentException($"A siege has no phase {phase}");
        }
    });

    [Step("siege bid")]
    public void SiegeBid(string guildName, long gold) => Run(() => Server.Sieges.AddBid(Castle, BotGuild(guildName), gold));

    [Step("siege fighters")]
    public void SiegeFighters() => Run(() => Server.Sieges.Rivals.Muster(Siege));

    /// <summary>Lets the hero destroy the "door" or the "tower".</summary>
    [Step("siege break")]
    public void SiegeBreak(string what) => Run(() =>
        Server.Fight.Slay((what == "door" ? Siege.Door : Siege.Tower) ?? throw new InvalidOperationException($"There is no {what} to break"), Player.Actor));
}
