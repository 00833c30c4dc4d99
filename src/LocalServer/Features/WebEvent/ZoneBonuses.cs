using VYRShareLib;

namespace LocalServer;

/// <summary>Gives players bonus stats while certain events run, for example events that help players of low levels.</summary>
static class ZoneBonuses
{
    /// <summary>Events that help low levels, each with the highest player level that gets its bonus.</summary>
    static readonly Dictionary<eEventType, int> LevelBands = new()
    {
        [eEventType.Zone_LevelBuff_1] = 10,
        [eEventType.Zone_LevelBuff_2] = 20,
        [eEventType.Zone_LevelBuff_3] = 30,
    };

    static readonly eEventType[] Types = [eEventType.HottimeBuff, eEventType.FountainWorldBuff, .. LevelBands.Keys];

    public static void Register(GameServer server)
    {
        foreach (var type in Types)
            server.Schedule.Announce(type, Describe);
        server.Schedule.Announce(eEventType.MessageNotify);
        server.Schedule.Started += running => RefreshAll(server, running);
        server.Schedule.Ended += running => RefreshAll(server, running);
        server.PlayerEvents.On(PlayerEventKind.ReachedLevel, playerEvent =>
        {
            if (playerEvent.Player.IsInZone && LevelBands.Keys.Any(band => server.Schedule.FindRunning(band) is not null))
                Stats.Refresh(playerEvent.Player);
        });
        server.Fight.CalculatingStat += (player, stat) =>
        {
            foreach (var bonus in server.Schedule.Running.Where(running => AppliesTo(running.Row, player)).SelectMany(running => Bonuses(running.Row)))
                stat.AddStatUnit((eStat)bonus.value, bonus.amount);
        };
    }

    /// <summary>Whether the schedule skips events of this type if <see cref="ServerOptions.HasLiveEvents"/> is false.</summary>
    public static bool IsFestivity(eEventType type)
    {
        var isWithoutBonus = type is eEventType.LimitItemDrop_A or eEventType.LimitItemDrop_B or eEventType.MessageNotify or eEventType.HuntEvent;
        return isWithoutBonus || Types.Contains(type);
    }

    static bool AppliesTo(ServerEventData row, Player player)
    {
        if (!LevelBands.ContainsKey(row.eventType))
            return Types.Contains(row.eventType);
        // Checks whether the event is for the player's level. LevelBands must be in ascending order.
        return LevelBands.FirstOrDefault(band => player.Character.Info.level <= band.Value).Key == row.eventType;
    }

    static IEnumerable<StatusEffectUnit> Bonuses(ServerEventData row) =>
        ServerTables.All.GetStatusEffect(row.actionValue)?.unitList.Where(unit => unit.type == eStatusEffectUnit.StatAdd) ?? [];

    static void RefreshAll(GameServer server, RunningEvent changed)
    {
        if (!Types.Contains(changed.Row.eventType))
            return;
        foreach (var player in server.Players.Where(player => player.IsInZone))
            Stats.Refresh(player);
    }

    static void Describe(Player player, ZoneEventInfo entry, SC_ZoneEventList message)
    {
        if (LevelBands.ContainsKey(entry.eventType))
            message.zoneBuffMaxLevelDic = LevelBands;
        if (!entry.isStart)
            return;
        // Lists the event's bonuses: bonus.value is the stat, and bonus.amount its increase.
        foreach (var bonus in Bonuses(ServerTables.All.GetServerEventData(entry.Id)!))
            message.serverEventRewardDataList.Add(new() { parentsEventId = entry.Id, eventRewardType = bonus.value, eventRewardValue = bonus.amount });
    }
}
