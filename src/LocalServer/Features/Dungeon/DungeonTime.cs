using VYRShareLib;

namespace LocalServer;

/// <summary>Handles the daily time limits of zones, and sells more time.</summary>
public static class DungeonTime
{
    const int OnlyUnawakened = 1, OnlyAwakened = 2;

    /// <summary>The <see cref="AddEnterDungeonData.enterCount"/> of the price that is offered for every purchase.</summary>
    const int AlwaysOffered = 0;

    const int SecondsPerMinute = 60;

    /// <summary>Metres from a dungeon's keeper within which the teleport to the keeper is free.</summary>
    const float FreeDistance = 10;

    static LoaderZoneSetting Zones => ServerTables.All.loaderZoneSetting;

    /// <summary>Returns the time spent and allowed today in a group of zones. Adds a missing record.</summary>
    public static TimeLimitZone Of(Player player, int timeGroupId)
    {
        var times = player.Character.DungeonTimes;
        if (times.Find(time => time.timeGroupId == timeGroupId) is { } known)
            return known;
        var group = Zones.GetTimeGroupDataByGroupId(timeGroupId)!;
        var time = new TimeLimitZone { timeGroupId = timeGroupId, totalTime = group.timeValue * SecondsPerMinute };
        times.Add(time);
        return time;
    }

    internal static void Register(GameServer server)
    {
        server.InZone<CS_Zone_TimeLimit_List, SC_Zone_TimeLimit_List>((player, _) => new() { timeLimitZoneList = player.Character.DungeonTimes });
        server.InZone<CS_Zone_TimeLimit_Buy, SC_Zone_TimeLimit_Buy>(Buy);
        server.Travel.OnMove(eZoneMoveType.ToTimeNpc, GoToKeeper);
        server.Selecting += (player, reply) => reply.timeLimitZoneList = player.Character.DungeonTimes;
        server.World.Spawning += (player, message) =>
        {
            if (player.Zone.Row.IsTimeDungeon())
                message.timeLimit = Of(player, player.Zone.Row.GetTimeDataGroupId());
        };
        server.Schedule.DayTurned += player =>
        {
            player.Character.DungeonTimes.Clear();
            if (player.IsInZone)
                player.Send(new SC_Zone_TimeLimit_List());
        };
        var spentUntil = server.Clock.Seconds;
        server.Schedule.Every(seconds: 1, () =>
        {
            foreach (var player in server.Players)
                Spend(player, (float)(server.Clock.Seconds - spentUntil));
            spentUntil = server.Clock.Seconds;
        });
    }

    /// <summary>Checks whether a player may enter a zone with a daily time limit. Returns Success for all other zones.</summary>
    internal static eCommonResult Check(Player player, ZoneSettingData zone)
    {
        if (zone.GetTimeGroupData() is not { } group)
            return eCommonResult.Success;
        var isAwakened = player.Actor.Ai.IsAwakenClass();
        if (group.isAwaked == OnlyAwakened && !isAwakened)
            return eCommonResult.NotAwakenCharacter;
        if (group.isAwaked == OnlyUnawakened && isAwakened)
            return eCommonResult.InvalidEnterZone;
        var time = Of(player, group.timeGroupId);
        if (time.processTime >= time.totalTime)
            return eCommonResult.CanNotEnterByTimeLimit;
        // Rejects guest accounts, unless the zone allows them.
        return player.Session!.IsGuest && !zone.allowedGuestAccount ? eCommonResult.NotAllowedMapGuestAccount : eCommonResult.Success;
    }

    internal static eCommonResult Enter(Player player, ZoneSettingData zone)
    {
        var result = DungeonEntry.Check(player, zone);
        if (result != eCommonResult.Success)
            return result;
        Travel.SetDestination(player, Place.AtSpawner(zone.zoneId, zone.GetTimeGroupData()?.spawnId ?? 0));
        return eCommonResult.Success;
    }

    static void Spend(Player player, float seconds)
    {
        var isOnTheClock = player is { BotPlayer: null, IsInWorld: true, Actor.IsOutOfTime: false, Zone.ManorBattle: null } && player.Zone.Row.IsTimeDungeon();
        if (!isOnTheClock)
            return;
        var time = Of(player, player.Zone.Row.GetTimeDataGroupId());
        time.processTime = Math.Min(time.totalTime, time.processTime + seconds);
        if (time.processTime < time.totalTime)
            return;
        player.Actor.IsOutOfTime = true;
        player.Server.Travel.SendOut(player, eZoneChangeType.TimeLimit);
    }

    static eCommonResult GoToKeeper(Player player, int dungeonGroupId)
    {
        if (Zones.GetTimeLimitDungeonGroupDataByGroupId(dungeonGroupId) is not { } group)
            return eCommonResult.InvalidTimeGroupData;
        // Moves members of the owning guild directly into the manor, and rejects other players.
        if (Zones.GetManorDataByZoneId(group.zoneId) is { } manor)
            return player.Server.Manors.EnterAsOwner(player, manor);
        var result = DungeonEntry.Check(player, Zones.GetZoneSettingData(group.zoneId)!);
        // Lets guest accounts travel to the NPC, because the tutorial on dungeons leads there.
        if (result is not (eCommonResult.Success or eCommonResult.NotAllowedMapGuestAccount))
            return result;
        var keeper = DungeonEntry.AtKeeperOf(group.zoneId);
        // Free for a player beside the keeper, where the tutorial on dungeons begins: it requires the teleport.
        var isThere = player.Zone.Id == keeper.ZoneId && player.Actor.Position.Distance2D(keeper.Position) <= FreeDistance;
        if (group.cost > 0 && !isThere)
        {
            result = Goods.Pay(player, eCurrencyType.Gold, group.cost);
            if (result != eCommonResult.Success)
                return result;
        }
        Travel.SetDestination(player, keeper);
        return eCommonResult.Success;
    }

    /// <summary>Sells a player more time for today in a group of zones.</summary>
    static SC_Zone_TimeLimit_Buy Buy(Player player, CS_Zone_TimeLimit_Buy request)
    {
        if (Zones.GetTimeGroupDataByGroupId(request.timeGroupId) is not { } group)
            return new() { result = eCommonResult.InvalidTimeGroupData };
        if (player.Server.Schedule.Today.AddDays(1) - player.Server.Clock.LocalNow < TimeSpan.FromHours(1))
            return new() { result = eCommonResult.CannotBuyTimeLimitZoneOverTime };
        var time = Of(player, group.timeGroupId);
        // Tries the fixed price first, as the client's window does.
        var result = TakePrice(AlwaysOffered);
        if (result == eCommonResult.Success)
        {
            time.ticketUseCount++;
        }
        else
        {
            result = TakePrice(time.buyCount + 1);
            if (result != eCommonResult.Success)
                return new() { result = result };
            time.buyCount++;
        }
        time.totalTime += group.timeValue * SecondsPerMinute;
        player.Save();
        return new() { timeLimitZone = time };

        eCommonResult TakePrice(int enterCount) => Zones.GetAddEnterDungeonData(group.addEnterGroupId, enterCount) is { } price
            ? Goods.Take(player, price.enterCountNeedItemId, price.enterCountNeedItemCount)
            : eCommonResult.LimitEnterCount;
    }
}
