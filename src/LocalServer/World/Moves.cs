using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Checks the positions that clients report of their own players.</summary>
public static class Moves
{
    const float MaxOffGround = 0.5f;

    /// <summary>Tolerance factor for a player's speed. Above 1, because the server's clock can fall behind the client's.</summary>
    const float SpeedMargin = 1.5f;

    /// <summary>Maximum metres between two reported positions. With less, short network delays would cause rejected moves.</summary>
    const float MaxLeeway = 40;

    /// <summary>Metres allowed right after a teleport. With more, late moves from before the teleport could be accepted.</summary>
    const float LeewayAfterTeleport = 2;

    public static void Register(GameServer server) => server.InZone<CS_MovePath>(Move);

    /// <summary>Applies a position from the actor's client. False if the actor cannot have reached it.</summary>
    public static bool TryMoveTo(Actor actor, VYRVector spot, eMoveType type = eMoveType.Stop)
    {
        var to = ((Vector3)spot).Flat();
        var now = actor.Zone.Now;
        var leeway = MathF.Min(MaxLeeway, actor.Leeway.Metres + (float)(now - actor.Leeway.At) * actor.Record.moveSpeed * SpeedMargin);
        if (actor.Zone.Ground.WayLength(actor.Position, to, MaxOffGround) is not { } distance || distance > leeway)
            return false;
        actor.Leeway = (leeway - distance, now);
        actor.ApplyReportedMove(spot, type);
        return true;
    }

    internal static void ResetLeeway(Actor actor) => actor.Leeway = (MaxLeeway, actor.Zone.Now);

    /// <summary>Allows only short moves right after a teleport, so that late moves from before it are rejected.</summary>
    internal static void RejectLateMoves(Actor actor) => actor.Leeway = (LeewayAfterTeleport, actor.Zone.Now);

    static void Move(Player player, CS_MovePath request)
    {
        var actor = player.Actor;
        var path = request.movePath;
        if (!actor.IsSpawned || actor.IsDead || actor.State == eCharacterState.Flight || path.IsFlight() || path.moveType == eMoveType.None)
            return;
        var isPossible = TryMoveTo(actor, path.dest, path.moveType);
        if (!isPossible)
            player.Send(new SC_MovePath { result = eCommonResult.InvalidMovePath, movePath = { zId = actor.Id, dest = actor.Spot, moveType = eMoveType.Stop } });
    }
}
