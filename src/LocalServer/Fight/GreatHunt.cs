using VYRShareLib;

namespace LocalServer;

/// <summary>On its evenings the falls of some monsters call their leader. Then they are counted anew.</summary>
static class GreatHunt
{
    const int Million = 1_000_000, ArrivalSeconds = 3;

    public static void Register(GameServer server)
    {
        var falls = new Dictionary<(Zone, EventMonsterData), int>();
        var told = new HashSet<long>();
        server.Schedule.Announce(eEventType.HuntEvent);
        server.Schedule.Started += running =>
        {
            if (running.Row.eventType == eEventType.HuntEvent)
                server.Players.ToList().ForEach(Tell);
        };
        // Whoever comes later hears of it too, once the picture of the journey is gone.
        server.World.Spawned += player => server.Schedule.After(ArrivalSeconds, () => Tell(player));
        server.Schedule.Ended += running =>
        {
            if (running.Row.eventType != eEventType.HuntEvent)
                return;
            falls.Clear();
            told.Clear();
        };
        server.Fight.Died += (victim, killer) =>
        {
            // Leaders come where a real player hunts.
            if (killer?.Player is not { BotPlayer: null } || server.Schedule.FindRunning(eEventType.HuntEvent) is null
                || PreyIn(victim.Zone).FirstOrDefault(row => row.monsterId == victim.Ai.charId) is not { } prey
                || ServerTables.All.loaderEventMonsterSpawn.GetEventMonsterSpawnData(prey.groupId) is not { } call)
                return;
            var count = falls[(victim.Zone, prey)] = falls.GetValueOrDefault((victim.Zone, prey)) + 1;
            if (count < call.killCount || server.Random.Next(Million) >= call.spawnRate)
                return;
            falls.Remove((victim.Zone, prey));
            EventActions.Call(victim, prey.summonMonsterId);
        };

        void Tell(Player player)
        {
            if (server.Schedule.FindRunning(eEventType.HuntEvent) is not null && player.IsInWorld && PreyIn(player.Zone).Any() && told.Add(player.Id))
                player.Send(new SC_ZoneEventNotify { notifyType = eZoneEventNotify.HunterEventStart });
        }
    }

    static IEnumerable<EventMonsterData> PreyIn(Zone zone) => ServerTables.All.loaderEventMonster.GetEventMonsterData(zone.Id);
}
