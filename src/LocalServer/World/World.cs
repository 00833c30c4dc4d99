using VYRShareLib;

namespace LocalServer;

/// <summary>The zones of all server groups, with events about zones, actors and players.</summary>
public sealed class World(GameServer server)
{
    readonly List<Zone> _zones = [];
    int _lastActorId;

    /// <summary>Raised when an instanced zone has closed.</summary>
    public event Action<Zone>? Closed;

    /// <summary>Raised for each running zone in each server tick, with the tick's length in seconds. Idle handlers must not allocate memory.</summary>
    public event Action<Zone, float>? Stepping;

    /// <summary>Raised for each new actor, before it gets its HP and any client sees it.</summary>
    public event Action<Actor>? Creating;

    /// <summary>Raised when a spawned actor has left its zone. This includes the actors of players.</summary>
    public event Action<Actor>? Removed;

    /// <summary>Raised when a player enters a zone. Handlers can add data to the reply.</summary>
    public event Action<Player, SC_ZoneEnter>? Entering;

    /// <summary>Raised when a player's character enters, teleports or revives. Handlers can extend the message.</summary>
    public event Action<Player, SC_ZoneMySpawn>? Spawning;

    /// <summary>Raised after a player has loaded a zone and spawned there.</summary>
    public event Action<Player>? Spawned;

    /// <summary>Raised before a player leaves a zone. The player is saved afterwards.</summary>
    public event Action<Player>? Leaving;

    public GameServer Server => server;

    /// <summary>Random numbers for spawning, roaming and positions, separate from those for fights.</summary>
    public Random Random => field ??= new ThreadSafeRandom(server.Servers.Options.Seed);

    public IReadOnlyList<Zone> Zones => _zones;

    /// <summary>Returns the zone that all players of a server group share. Opens it if necessary.</summary>
    public Zone Shared(int serverGroupId, int zoneId) =>
        _zones.Find(zone => !zone.IsInstanced && zone.Id == zoneId && zone.ServerGroupId == serverGroupId) ?? Open(serverGroupId, zoneId, isCopy: false);

    /// <summary>Opens an instanced zone. Only players whom <see cref="Travel"/> sends there can enter.</summary>
    public Zone OpenInstancedZone(int serverGroupId, int zoneId) => Open(serverGroupId, zoneId, isCopy: true);

    /// <summary>Sends all players out of an instanced zone. The zone closes once no real player is left.</summary>
    public void Close(Zone copy)
    {
        copy.KeepEmptySeconds = 0;
        foreach (var player in copy.Players.ToArray())
            server.Travel.SendOut(player);
    }

    internal void Step(float seconds)
    {
        for (var i = 0; i < _zones.Count; i++)
        {
            var zone = _zones[i];
            if (zone.IsAbandoned)
            {
                _zones.RemoveAt(i);
                i--;
                zone.IsClosed = true;
                FinishClosing(zone);
            }
            else if (zone.IsRunning)
            {
                Run(zone, seconds);
            }
            // Calls SendSectionEvents even without clients, because it also resets the actors' changes.
            zone.SendSectionEvents();
        }
    }

    /// <summary>Returns an actor id that is unique across all zones.</summary>
    internal int NextActorId() => ++_lastActorId;

    internal void OnCreating(Actor actor) => Creating?.Invoke(actor);
    internal void OnRemoved(Actor actor) => Removed?.Invoke(actor);
    internal void OnEntering(Player player, SC_ZoneEnter reply) => Entering?.Invoke(player, reply);
    internal void OnSpawning(Player player, SC_ZoneMySpawn message) => Spawning?.Invoke(player, message);
    internal void OnSpawned(Player player) => Spawned?.Invoke(player);
    internal void OnLeaving(Player player) => Leaving?.Invoke(player);

    Zone Open(int serverGroupId, int zoneId, bool isCopy)
    {
        var row = ServerTables.All.GetZoneSettingData(zoneId) ?? throw new ArgumentException($"There is no zone {zoneId}");
        var zone = new Zone(this, serverGroupId, row, isCopy);
        _zones.Add(zone);
        return zone;
    }

    void Run(Zone zone, float seconds)
    {
        try
        {
            zone.Step(seconds);
            Stepping?.Invoke(zone, seconds);
        }
        catch (Exception error)
        {
            server.Servers.Log.Error($"A step of zone {zone.Id} failed: {error}");
        }
    }

    /// <summary>Sends out remaining bots and raises <see cref="Closed"/> in the next server tick, because bots enter other zones immediately.</summary>
    void FinishClosing(Zone copy) => server.Schedule.After(seconds: 0, () =>
    {
        foreach (var player in copy.Players.ToArray())
            server.Travel.SendOut(player);
        Closed?.Invoke(copy);
    });
}
