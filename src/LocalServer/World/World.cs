using VYRShareLib;

namespace LocalServer;

/// <summary>The zones of all server groups, and the moments at which features take part in what goes on there.</summary>
public sealed class World(GameServer server)
{
    readonly List<Zone> _zones = [];
    int _lastActorId;

    /// <summary>A copy is gone.</summary>
    public event Action<Zone>? Closed;

    /// <summary>Once a step for each zone that runs, with the step's seconds, before the section events are made. It must allocate nothing.</summary>
    public event Action<Zone, float>? Stepping;

    /// <summary>
    /// An actor was made and nobody has seen it yet: features add its stats, passive effects, guild and the like.
    /// Afterwards it gets its life, a player's as it was saved.
    /// </summary>
    public event Action<Actor>? Creating;

    /// <summary>An actor, a player's too, is out of its zone.</summary>
    public event Action<Actor>? Removed;

    /// <summary>A player is let into a zone and starts to load it: features add to the reply.</summary>
    public event Action<Player, SC_ZoneEnter>? Entering;

    /// <summary>A player's character is put somewhere, at the entry, a teleport or a revival: features add to the message.</summary>
    public event Action<Player, SC_ZoneMySpawn>? Spawning;

    /// <summary>A player has got its first spawn in a zone: what the client forgets between zones is pushed now.</summary>
    public event Action<Player>? Spawned;

    /// <summary>A player is about to be out of its zone, for whatever reason, and still has its actor. It is saved afterwards.</summary>
    public event Action<Player>? Leaving;

    public GameServer Server => server;

    /// <summary>Decides where and when characters appear and wander. Fights have dice of their own, so that one more camp does not change their course.</summary>
    public Random Random => field ??= new ThreadSafeRandom(server.Servers.Options.Seed);

    public IReadOnlyList<Zone> Zones => _zones;

    /// <summary>The zone that all players of a server group share.</summary>
    public Zone Shared(int serverGroupId, int zoneId) =>
        _zones.Find(zone => !zone.IsInstanced && zone.Id == zoneId && zone.ServerGroupId == serverGroupId) ?? Open(serverGroupId, zoneId, isCopy: false);

    /// <summary>A new private copy. Only those get in whom <see cref="Travel"/> is told to bring.</summary>
    public Zone OpenInstancedZone(int serverGroupId, int zoneId) => Open(serverGroupId, zoneId, isCopy: true);

    /// <summary>Ends a copy. Who is still inside is sent out; it closes when they have left.</summary>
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
            zone.SendSectionEvents();
        }
    }

    /// <summary>No two zones give out the same, so that a player can keep its own in a layer.</summary>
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

    /// <summary>Bots may have stayed behind.</summary>
    void FinishClosing(Zone copy) => server.Schedule.After(0, () =>
    {
        foreach (var player in copy.Players.ToArray())
            server.Travel.SendOut(player);
        Closed?.Invoke(copy);
    });
}
