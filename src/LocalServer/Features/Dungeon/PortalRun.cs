using VYRShareLib;

namespace LocalServer;

/// <summary>A solo dungeon behind a portal, with one time limit for all waves.</summary>
sealed class PortalRun(Zone copy) : WaveRun(copy)
{
    /// <summary>Seconds that it takes to use the portal. Clients count the same time.</summary>
    const float HoldSeconds = 5;

    public static new void Register(GameServer server) => server.Objects.On(eNPCType.Latium_Potal, Hold);

    protected override void Begin()
    {
        SetTimeLimit(Zone.Row.GetTimeAttack());
        AwaitNext();
    }

    protected override void OnPlayerEntered(Player player) => player.Send(
        new SC_ZonePhase { phase = eZoneState.Start, timeAttack = Zone.Row.GetTimeAttack(), remainSec = Math.Ceiling(SecondsLeft) });

    protected override void OnWaveCleared()
    {
        base.OnWaveCleared();
        if (!Zone.Row.IsTowerDungeon())
            return;
        Zone.Send(new SC_ZonePhase { phase = eZoneState.FloorClear, floor = Number });
        Fighters.ForEach(player => Server.PlayerEvents.Report(player, PlayerEventKind.ClearedFloor, Number));
    }

    protected override double Finish(bool isWon)
    {
        if (!isWon)
        {
            Zone.Send(new SC_ZonePhase { phase = eZoneState.Fail });
            return GraceSeconds;
        }
        GiveRewards(fighter => RewardOf(fighter, Zone.Row.GetRewardGroupId()));
        if (Zone.Row.IsRaidDungeon())
            Zone.Send(new SC_ZonePhase { phase = eZoneState.RaidClear });
        SendVictory();
        // Returns the seconds until the zone closes. Only Latium dungeons close before the time limit.
        return Zone.Row.IsLatiumDungeon() ? ResultSeconds + GraceSeconds : Math.Max(SecondsLeft, GraceSeconds);
    }

    /// <summary>Moves the player into the portal's dungeon for his level once he has used the portal for <see cref="HoldSeconds"/>.</summary>
    static eCommonResult Hold(Player player, Actor portal, eObjectActionType action)
    {
        var zones = (portal.Ai.GetLatiumEnterZoneIds() ?? []).Select(zoneId => ServerTables.All.GetZoneSettingData(zoneId)!).ToList();
        var level = player.Character.Info.level;
        // Falls back to the first zone if none fits the level. DungeonEntry.Check then rejects it.
        var zone = zones.Find(row => level >= row.minLevel && level <= row.maxLevel) ?? zones.FirstOrDefault();
        if (zone is null)
            return eCommonResult.InvalidDungeon;
        var result = DungeonEntry.Check(player, zone);
        if (result != eCommonResult.Success)
            return result;
        result = FieldObjects.Hold(player.Actor, portal, action, HoldSeconds);
        if (result != eCommonResult.Success || action != eObjectActionType.Complete)
            return result;
        var run = new PortalRun(player.Server.World.OpenInstancedZone(player.ServerGroupId, zone.zoneId));
        result = DungeonEntry.Grant(player, run);
        // Starts the zone change, because clients do not start it themselves after using a portal.
        player.Server.Travel.To(player, run.Entrance);
        return result;
    }
}
