/*
 * Searches for a party dungeon on behalf of one player and fills the free seats with bots. Begin
 * stores the search in player.Matchmaking, and CheckLater then looks at it once a second. When the
 * search time is over, TryOpenDungeon picks bots, forms a party if needed and opens a PartyRun.
 * Clearing player.Matchmaking cancels the search, because the next check then stops.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>A player's search for a dungeon party, which bots join when the search time is over.</summary>
sealed class Matchmaking(Player player, ZoneSettingData dungeon)
{
    const double SearchSeconds = 12, CheckEverySeconds = 1;

    /// <summary>
    /// Fixed when the search starts, so repeated checks don't extend it: a search begun at second
    /// 100 can open from second 112.
    /// </summary>
    readonly double _searchEndsAt = player.Server.Clock.Seconds + SearchSeconds;

    Parties Parties => player.Server.Parties;

    public static void Register(GameServer server)
    {
        server.InZone<CS_DungeonMatch, SC_DungeonMatch>((player, request) => new() { commonResult = Begin(player, request.zoneId), zoneId = request.zoneId });
        server.World.Leaving += static player => player.Matchmaking = null;
    }

    static eCommonResult Begin(Player player, int zoneId)
    {
        if (player.Matchmaking is not null)
            return eCommonResult.AlreadyTryToDungeonMatching;
        // Must come before the search is created, because it rejects unknown zones and the table
        // lookup below relies on a row.
        var result = PartyRun.CheckOpening(player, zoneId);
        if (result != eCommonResult.Success)
            return result;
        player.Matchmaking = new Matchmaking(player, ServerTables.All.GetZoneSettingData(zoneId)!);
        player.Matchmaking.CheckLater();
        player.Send(new SC_Dungeon_Match_Wait { zoneId = zoneId });
        return eCommonResult.Success;
    }

    void CheckLater() => player.Server.Schedule.After(CheckEverySeconds, () =>
    {
        // Compares the object instead of testing for null, so a leftover check of a cancelled
        // search also stops when a new search has begun.
        if (player.Matchmaking != this)
            return;
        // The party got a dungeon in another way, so the search has no purpose any more.
        if (Parties.Of(player) is { DungeonZoneId: not 0 })
            player.Matchmaking = null;
        else if (!TryOpenDungeon())
            CheckLater();
    });

    /// <summary>Adds free bots to the party and opens the dungeon. False if the search must go on.</summary>
    bool TryOpenDungeon()
    {
        // Checks again, because the player's party or place may have changed since Begin. A
        // failure keeps the search going.
        if (player.Server.Clock.Seconds < _searchEndsAt || PartyRun.CheckOpening(player, dungeon.zoneId) != eCommonResult.Success)
            return false;
        var party = Parties.Of(player);
        // Without a party, one seat is kept for the player.
        var freeSeats = party is null ? PlayerParty.MostMembers - 1 : Parties.FreeSeats(party);
        // ToList fixes the choice before Add changes which bots are free.
        var companions = FindCompanions().Take(freeSeats).ToList();
        // A full party passes without bots. With free seats, at least one bot is required.
        if (companions.Count == 0 && freeSeats > 0)
            return false;
        player.Matchmaking = null;
        party ??= Parties.FormParty(player);
        foreach (var companion in companions)
            Parties.Add(party, companion);
        PartyRun.Open(player, party, dungeon.zoneId);
        return true;
    }

    /// <summary>Returns bots that would accept an invitation and fit the dungeon's level limits, those nearest to the player's level first.</summary>
    IEnumerable<Player> FindCompanions() =>
        from bot in player.Server.BotPlayers.All
        where IsFree(bot.Player) && PartyBots.IsWilling(bot, player) && !player.Character.Blocked.Contains(bot.Player.Id)
        let level = bot.Player.Character.Info.level
        where level >= dungeon.minLevel && level <= dungeon.maxLevel
        orderby Math.Abs(level - player.Character.Info.level)
        select bot.Player;

    bool IsFree(Player other) => other is { IsInWorld: true, Zone: { IsInstanced: false, Siege: null, ManorBattle: null }, Actor.IsDead: false, Deal: null }
        && other.ServerGroupId == player.ServerGroupId && Parties.Of(other) is null;
}
