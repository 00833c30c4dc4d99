using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>A zone of a server group, shared or instanced, with its actors and players.</summary>
public sealed partial class Zone
{
    readonly List<Actor> _actors = [];
    readonly Dictionary<int, Actor> _byId = [];
    readonly List<Player> _players = [];
    readonly Timers _timers;
    int _realPlayers;
    double _emptySince;

    internal Zone(World world, int serverGroupId, ZoneSettingData row, bool isCopy)
    {
        World = world;
        ServerGroupId = serverGroupId;
        Row = row;
        IsInstanced = isCopy;
        Ground = new Ground(Id, world.Random);
        Spawners = [.. (ServerTables.All.loaderSpawn.GetMonsterSpawnDataByZoneId(Id) ?? []).Select(spawner => new Spawner(this, spawner))];
        _timers = new Timers(Server.Servers);
        _emptySince = Now;
        foreach (var spawner in Spawners.Where(spawner => spawner.StartsByItself))
            spawner.Start();
    }

    public World World { get; }
    public GameServer Server => World.Server;
    public int ServerGroupId { get; }
    public ZoneSettingData Row { get; }
    public int Id => Row.zoneId;
    public Ground Ground { get; }
    public IReadOnlyList<Spawner> Spawners { get; }

    public bool IsInstanced { get; }
    public bool IsClosed { get; internal set; }

    /// <summary>Seconds for which an instanced zone stays open while it has no players, or only bots.</summary>
    public double KeepEmptySeconds { get; set; } = 120;

    /// <summary>Whether the zone has a real player. Otherwise its actors pause, and due timers wait.</summary>
    public bool IsRunning => _realPlayers > 0;

    /// <summary>Seconds since the servers started, without the time that the computer slept.</summary>
    public double Now => Server.Clock.Seconds;

    /// <summary>The zone's actors, including those removed in this server tick. Loops that may spawn actors must use an index.</summary>
    public List<Actor> Actors => _actors;

    /// <summary>All players in the zone, including bots and those who still load it.</summary>
    public IReadOnlyList<Player> Players => _players;

    internal bool IsAbandoned => IsInstanced && !IsRunning && Now - _emptySince >= KeepEmptySeconds;

    /// <summary>Returns the actor with this id, which messages call zId.</summary>
    public Actor? Find(int zId) => _byId.GetValueOrDefault(zId);

    public Spawner? FindSpawner(int spawnerId) => Spawners.FirstOrDefault(spawner => spawner.Row.spawnerId == spawnerId);

    /// <summary>Returns the area that contains a position. Of nested areas, returns the innermost.</summary>
    public AreaSettingData? AreaAt(Vector3 position) => Row.GetAreaSettingDataByPosition(position);

    /// <summary>Runs an action once after a delay. An action that is due waits until the zone is running.</summary>
    public void After(double seconds, Action act) => _timers.After(seconds, act);

    /// <summary>Spawns a monster, an NPC or a field object.</summary>
    public Actor Spawn(int characterId, Vector3 position, float angle = 0, Spawner? spawner = null)
    {
        var actor = new Actor(this, new Character { zId = World.NextActorId(), characterId = characterId }, position, angle) { Spawner = spawner };
        actor.Create();
        Add(actor);
        return actor;
    }

    /// <summary>Removes an actor. Its spawner, if any, may create another later.</summary>
    /// <param name="hasDied">true if clients leave the body lying for a while, false if they remove it at once</param>
    public void Remove(Actor actor, bool hasDied = false)
    {
        if (!actor.IsSpawned)
            return;
        actor.IsSpawned = false;
        actor.HasDied = hasDied;
        _byId.Remove(actor.Id);
        actor.Spawner?.OnRemoved(actor);
        World.OnRemoved(actor);
    }

    /// <summary>Sends a message to all players who have loaded the zone.</summary>
    public void Send(IPacket message)
    {
        foreach (var player in _players)
        {
            if (player.Actor.IsSpawned)
                player.Send(message);
        }
    }

    /// <summary>Adds a player to the zone, with a new actor. Clients see the actor only after <see cref="Add"/>.</summary>
    internal void Admit(Player player, Vector3 position, float angle, int? zId = null)
    {
        var actor = new Actor(this, Appearance.Describe(player.Character, zId ?? World.NextActorId()), position, angle) { Player = player };
        player.SetActor(actor);
        _players.Add(player);
        if (player.BotPlayer is null)
            _realPlayers++;
        actor.Create();
    }

    internal void Add(Actor actor)
    {
        actor.IsSpawned = true;
        _actors.Add(actor);
        _byId.Add(actor.Id, actor);
        if (actor.Player is { BotPlayer: null } player)
            _views.Add(new View(player, actor));
    }

    internal void Dismiss(Player player)
    {
        var actor = player.Actor;
        Remove(actor);
        _views.RemoveAll(view => view.Own == actor);
        _players.Remove(player);
        player.SetActor(null);
        if (player.BotPlayer is not null)
            return;
        _realPlayers--;
        if (_realPlayers == 0)
            _emptySince = Now;
    }

    internal void Step(float seconds)
    {
        _timers.Step();
        for (var i = 0; i < _actors.Count; i++)
        {
            if (_actors[i].IsSpawned)
                _actors[i].Step(seconds);
        }
    }
}
