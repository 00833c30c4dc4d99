using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Controls a simulated player, which strolls around its home by default.</summary>
public sealed partial class BotPlayer(Player player, BotProfile profile)
{
    const float StrollRadius = 22;
    const double MinPause = 4, MaxPause = 16;

    double _pauseLeft;

    public Player Player => player;
    public BotProfile Profile => profile;

    /// <summary>Whether the bot strolls and hunts by itself. False while it is busy, such as following a party.</summary>
    public bool Strolls { get; set; } = true;

    GameServer Server => player.Server;

    /// <summary>Queues a request, which the server handles at the next <see cref="BotPlayers.Step"/>.</summary>
    public void SendRequest(IPacket request) => Server.BotPlayers.RunLater(() => Server.Handle(player, request));

    public void SendRequest(IPacket request, double afterSeconds) => Server.Schedule.After(afterSeconds, () => Server.Handle(player, request));

    /// <summary>Starts a walk and ends strolling. False if the bot has no path or is close enough.</summary>
    public bool WalkTo(Vector3 goal, float stopBefore = 0)
    {
        Strolls = false;
        return player.Actor.WalkTo(goal, stopBefore);
    }

    /// <summary>Teleports the bot to a place in any zone, where it stays. An offline bot signs in there.</summary>
    public void GoTo(Place place)
    {
        Strolls = false;
        if (player.IsInZone)
            Server.Travel.To(player, place);
        else
            Enter(place);
    }

    /// <summary>Enters the world at the bot's home.</summary>
    public void SignIn()
    {
        if (player.IsInZone)
            return;
        Enter(Place.AtSpawner(profile.ZoneId, profile.SpawnerId) with { Scatter = StrollRadius });
        if (Mounts.Equipped(player) is { } mount)
            SendRequest(new CS_ObjectAction { objectType = eObjectType.Ride, objectId = mount.mId, actionType = eObjectActionType.Active });
    }

    public void SignOut()
    {
        Server.Travel.Leave(player, eZoneChangeType.GoLobby);
        player.Save();
    }

    /// <summary>Moves the bot to its destination at once, because bots need not load the zone.</summary>
    public void ChangeZone(eZoneChangeType changeType = eZoneChangeType.None)
    {
        if (!player.IsInZone)
            return;
        Server.Travel.Leave(player, changeType);
        Enter(player.Session!.Destination);
    }

    internal void ReceiveMessage(IPacket message) => Server.BotPlayers.React(this, message);

    internal void Step(float seconds)
    {
        var actor = player.Actor;
        if (!Strolls || actor.IsWalking || actor.State is not (eCharacterState.Alive or eCharacterState.Ride))
            return;
        _pauseLeft -= seconds;
        if (_pauseLeft > 0)
            return;
        _pauseLeft = MinPause + Server.Random.NextDouble() * (MaxPause - MinPause);
        actor.WalkTo(actor.Zone.RoomAround(actor.Home, StrollRadius, walker: actor));
    }

    void Enter(Place? place)
    {
        player.Session!.Destination = place;
        Server.Travel.Enter(player);
        Server.Travel.Spawn(player);
        _pauseLeft = Server.Random.NextDouble() * MaxPause;
    }
}
