/*
 * Counts monster kills per zone and kind while a hunt event runs, and rolls for a leader once a
 * kind has reached its kill count. Register holds the counts and the set of notified players in
 * local variables that its event handlers share, and the end of the event clears both. It
 * subscribes to server.Fight, which must therefore exist before the call.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Runs hunt events: after enough kills of a kind of monster, its leader may appear.</summary>
static class GreatHunt
{
    const int Million = 1_000_000, LoadingSeconds = 3;

    public static void Register(GameServer server)
    {
        var kills = new Dictionary<(Zone, EventMonsterData), int>();
        var notified = new HashSet<long>();
        server.Schedule.Announce(eEventType.HuntEvent);
        server.Schedule.Started += running =>
        {
            if (running.Row.eventType == eEventType.HuntEvent)
                server.Players.ToList().ForEach(Notify);
        };
        // Notifies the player of a running hunt event after the loading screen has closed.
        server.World.Spawned += player => server.Schedule.After(LoadingSeconds, () => Notify(player));
        server.Schedule.Ended += running =>
        {
            if (running.Row.eventType != eEventType.HuntEvent)
                return;
            kills.Clear();
            notified.Clear();
        };
        server.Fight.Died += CountKill;

        void CountKill(Actor victim, Actor? killer)
        {
            // Counts only kills by real players during a hunt event.
            if (killer?.Player is not { BotPlayer: null } || server.Schedule.FindRunning(eEventType.HuntEvent) is null)
                return;
            var prey = PreyIn(victim.Zone).FirstOrDefault(row => row.monsterId == victim.Ai.charId);
            if (prey is null || ServerTables.All.loaderEventMonsterSpawn.GetEventMonsterSpawnData(prey.groupId) is not { } spawnRule)
                return;
            // All players in the zone add to the same count.
            var key = (victim.Zone, prey);
            var count = kills.GetValueOrDefault(key) + 1;
            kills[key] = count;
            if (count < spawnRule.killCount)
                return;
            // The spawn rate is in millionths, so 250,000 means 25 percent. A failed roll keeps
            // the count, so each further kill rolls again; only a success starts it over.
            var leaderComes = server.Random.Next(Million) < spawnRule.spawnRate;
            if (!leaderComes)
                return;
            kills.Remove(key);
            EventActions.SpawnMonster(victim, prey.summonMonsterId);
        }

        void Notify(Player player)
        {
            // Checked again here because the player may have left or the event ended during the
            // delay. Players who fail this are not marked as notified, so a later spawn in a
            // hunting zone still tells them.
            if (server.Schedule.FindRunning(eEventType.HuntEvent) is null || !player.IsInWorld || !PreyIn(player.Zone).Any())
                return;
            var isFirstTime = notified.Add(player.Id);
            if (isFirstTime)
                player.Send(new SC_ZoneEventNotify { notifyType = eZoneEventNotify.HunterEventStart });
        }
    }

    static IEnumerable<EventMonsterData> PreyIn(Zone zone) => ServerTables.All.loaderEventMonster.GetEventMonsterData(zone.Id);
}
