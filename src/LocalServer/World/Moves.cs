using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Players walk by themselves and report where they are. What cannot be true puts them back.</summary>
public static class Moves
{
    const float MaxOffGround = 0.5f;

    /// <summary>Reports come in bursts, and a client's clock runs on while the servers' stands.</summary>
    const float SpeedMargin = 1.5f, MaxLeeway = 40, LeewayAfterTeleport = 2;

    public static void Register(GameServer server) => server.InZone<CS_MovePath>(Move);

    /// <summary>Takes the place that a request names for its player, such as that of a blow. False when it cannot be there.</summary>
    public static bool Take(Actor actor, VYRVector spot, eMoveType type = eMoveType.Stop)
    {
        var to = ((Vector3)spot).Flat();
        var now = actor.Zone.Now;
        var leeway = MathF.Min(MaxLeeway, actor.Leeway.Metres + (float)(now - actor.Leeway.At) * actor.Record.moveSpeed * SpeedMargin);
        if (actor.Zone.Ground.WayLength(actor.Position, to, MaxOffGround) is not { } distance || distance > leeway)
            return false;
        actor.Leeway = (leeway - distance, now);
        actor.Follow(spot, type);
        return true;
    }

    internal static void Reset(Actor actor) => actor.Leeway = (MaxLeeway, actor.Zone.Now);

    /// <summary>A report that was on its way while the player was put somewhere must not take it back.</summary>
    internal static void Hold(Actor actor) => actor.Leeway = (LeewayAfterTeleport, actor.Zone.Now);

    static void Move(Player player, CS_MovePath request)
    {
        var actor = player.Actor;
        var path = request.movePath;
        if (!actor.IsSpawned || actor.IsDead || actor.State == eCharacterState.Flight || path.IsFlight() || path.moveType == eMoveType.None)
            return;
        if (Take(actor, path.dest, path.moveType))
            return;
        player.Send(new SC_MovePath { result = eCommonResult.InvalidMovePath, movePath = { zId = actor.Id, dest = actor.Spot, moveType = eMoveType.Stop } });
    }
}
