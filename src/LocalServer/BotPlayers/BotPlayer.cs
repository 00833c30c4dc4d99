using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>The mind of a simulated player. It sends ordinary requests; left alone it strolls about its haunt.</summary>
public sealed partial class BotPlayer(Player player, BotProfile card)
{
    const float StrollRadius = 22;
    const double MinPause = 4, MaxPause = 16;

    double _pauseLeft;

    public Player Player => player;
    public BotProfile Card => card;

    /// <summary>Off for one who has something better to do, such as following a party.</summary>
    public bool Strolls { get; set; } = true;

    GameServer Server => player.Server;

    /// <summary>Sends a request as a client would. It is answered in the next step.</summary>
    public void SendRequest(IPacket request) => Server.BotPlayers.RunLater(() => Server.Handle(player, request));

    /// <summary>The same after some thought.</summary>
    public void SendRequest(IPacket request, double afterSeconds) => Server.Schedule.After(afterSeconds, () => Server.Handle(player, request));

    /// <summary>Walks there and stays. False when there is no way.</summary>
    public bool WalkTo(Vector3 goal, float stopBefore = 0)
    {
        Strolls = false;
        return player.Actor.WalkTo(goal, stopBefore);
    }

    /// <summary>Appears at a place, in whatever zone, and stays.</summary>
    public void GoTo(Place place)
    {
        Strolls = false;
        if (player.IsInZone)
            Server.Travel.To(player, place);
        else
            Enter(place);
    }

    /// <summary>Comes into play at its haunt.</summary>
    public void SignIn()
    {
        if (player.IsInZone)
            return;
        Enter(Place.AtSpawner(card.ZoneId, card.SpawnerId) with { Scatter = StrollRadius });
        if (Mounts.Equipped(player) is { } mount)
            SendRequest(new CS_ObjectAction { objectType = eObjectType.Ride, objectId = mount.mId, actionType = eObjectActionType.Active });
    }

    public void SignOut()
    {
        Server.Travel.Leave(player, eZoneChangeType.GoLobby);
        player.Save();
    }

    /// <summary>Leaves its zone and enters the next, as a client does after an order or a reply. It has nothing to load.</summary>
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
