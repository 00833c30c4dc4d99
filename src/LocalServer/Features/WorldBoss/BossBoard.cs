/*
 * Keeps clients informed about bosses and sells journeys to them. A client asks for the whole
 * list, and then gets single updates when a boss appears in or leaves a shared zone. Go checks
 * that the boss is alive, that a price is left for today and that the player may enter, then
 * charges and teleports. BossJourneys counts a character's journeys by costGroup, so bosses in the
 * same group share one count, which is cleared when the day turns.
 */
using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>The boss board: shows which open-world and dungeon bosses are alive, and teleports players to them.</summary>
static class BossBoard
{
    const int WorldBossType = 3, GoldCost = 1, CashCost = 2;

    /// <summary>Metres from the boss at which players arrive: out of its sight.</summary>
    const float LandingDistance = 16;

    static LoaderBossStatusBoard Table => ServerTables.All.loaderBossStatusBoard;

    /// <summary>All bosses but the world bosses, for which the board has no tab.</summary>
    static IEnumerable<BossStatusBoardData> Bosses => Table.GetBossStatusBoardDataDic().Values.Where(boss => boss.bossType != WorldBossType);

    public static void Register(GameServer server)
    {
        server.InZone<CS_BossStatusBoardInfo, SC_BossStatusBoardInfo>((player, _) => new() { list = [.. Bosses.Select(boss => Describe(player, boss))] });
        server.InZone<CS_BossStatusBoardMove, SC_BossStatusBoardMove>((player, request) => new() { result = Go(player, request.id) });
        server.Schedule.DayTurned += player => player.Character.BossJourneys.Clear();
        server.World.Creating += actor => SendStatus(actor, isAlive: true);
        server.World.Removed += actor => SendStatus(actor, isAlive: false);
    }

    static BossStatusBoard Describe(Player player, BossStatusBoardData boss) => new()
    {
        id = boss.id,
        bossType = boss.bossType,
        bossId = boss.bossId,
        zoneId = boss.zoneID,
        costGroup = boss.costGroup,
        isAlive = IsAlive(player, boss),
        tryNumber = player.Character.BossJourneys.GetValueOrDefault(boss.costGroup),
    };

    /// <summary>Whether the boss is alive, or due to spawn as soon as a player enters the zone.</summary>
    static bool IsAlive(Player player, BossStatusBoardData boss)
    {
        // Looks for the shared zone of the player's own server group, because each group has its
        // own bosses.
        var home = player.Server.World.Zones.FirstOrDefault(zone => !zone.IsInstanced && zone.Id == boss.zoneID && zone.ServerGroupId == player.ServerGroupId);
        // No such zone is open yet, so the boss counts as waiting for the first visitor.
        if (home is null)
            return true;
        // A spawner that is switched off counts as dead. Otherwise, the boss is alive if an actor
        // exists or its spawn time has come: with DueAt 500 and no actor, it is dead at 499 and
        // alive at 500.
        return home.FindSpawner(boss.spawnId) is { IsOn: true } spawner && (spawner.Actors.Count > 0 || spawner.DueAt <= home.Now);
    }

    static void SendStatus(Actor actor, bool isAlive)
    {
        // Ignores actors without a spawner, those in instanced zones and common monsters, before
        // the search through the table.
        if (actor.Spawner is not { } spawner || actor.Zone.IsInstanced || !actor.Row.IsUncommonMonster)
            return;
        if (Bosses.FirstOrDefault(boss => boss.zoneID == actor.Zone.Id && boss.spawnId == spawner.Row.spawnerId) is not { } row)
            return;
        // Tells just the server group whose zone the boss is in, since IsAlive also judges by
        // group.
        foreach (var player in actor.Server.PlayersOn(actor.Zone.ServerGroupId).Where(player => player.IsInWorld))
            player.Send(new SC_BossStatusBoardSpawn { id = row.id, isAlive = isAlive });
    }

    static eCommonResult Go(Player player, int id)
    {
        if (Bosses.FirstOrDefault(boss => boss.id == id) is not { } boss)
            return eCommonResult.NotFoundBossStatusBoardData;
        if (!IsAlive(player, boss))
            return eCommonResult.BossAlreadyDead;
        var journeys = player.Character.BossJourneys.GetValueOrDefault(boss.costGroup);
        // The price depends on the journeys already made: the first one looks up 0, the second 1.
        // When the table has no row for the number, the daily maximum is reached.
        if (Table.GetBossStatusBoardCostData(boss.costGroup, journeys) is not { } price)
            return eCommonResult.BossMoveMax;
        // Entry is checked before payment, so a player who may not enter the zone isn't charged.
        var result = DungeonEntry.Check(player, ServerTables.All.GetZoneSettingData(boss.zoneID)!);
        if (result != eCommonResult.Success)
            return result;
        result = Pay(player, price);
        if (result != eCommonResult.Success)
            return result;
        // Counts the journey after payment has succeeded, so refused attempts don't move the
        // player on to the next price.
        player.Character.BossJourneys[boss.costGroup] = journeys + 1;
        player.Save();
        Teleports.Go(player, Near(player, boss));
        return eCommonResult.Success;
    }

    /// <summary>
    /// Cost types other than gold and cash are free, and succeed without touching the player's
    /// currency.
    /// </summary>
    static eCommonResult Pay(Player player, BossStatusBoardCostData price) => price.costType switch
    {
        GoldCost => Goods.Pay(player, eCurrencyType.Gold, price.costValue),
        CashCost => Goods.Pay(player, eCurrencyType.Cash, price.costValue),
        _ => eCommonResult.Success,
    };

    /// <summary>Returns a position from which a player can walk straight to the boss.</summary>
    static Place Near(Player player, BossStatusBoardData boss)
    {
        var bossPosition = Place.AtSpawner(boss.zoneID, boss.spawnId).Position;
        var entrance = Place.AtSpawner(boss.zoneID).Position;
        var ground = player.Server.World.Shared(player.ServerGroupId, boss.zoneID).Ground;
        // Normalize keeps the direction and drops the length: with the entrance 100 metres away,
        // the goal is 16 metres from the boss on the line to the entrance.
        var goal = bossPosition + Vector3.Normalize(entrance - bossPosition) * LandingDistance;
        // The walk starts at the boss and not at the goal, so the landing place is tied to ground
        // connected with the boss.
        return new Place(boss.zoneID, ground.WalkStraight(bossPosition, goal));
    }
}
