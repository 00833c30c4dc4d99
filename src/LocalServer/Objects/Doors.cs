/*
 * Keeps each door's navmesh gate in step with its state. State changes go through
 * FieldObjects.SetState, which calls back GateOf and opens the gate for Open but shuts it for any
 * other state.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Opens and closes doors, with their gates in the navmesh.</summary>
static class Doors
{
    public static void Register(GameServer server)
    {
        server.World.Creating += actor =>
        {
            if (GateOf(actor) > 0 && actor.Row.Interaction is { } interaction)
                FieldObjects.SetState(actor, interaction.doorState > 0 ? eObjectActionType.Open : eObjectActionType.Close);
        };
        server.World.Removed += actor =>
        {
            var gate = GateOf(actor);
            // The gate belongs to the zone's ground and not to the actor, so a closed door would
            // otherwise leave it shut.
            if (gate > 0)
                actor.Zone.Ground.SetGate(gate, isOpen: true);
        };
        server.Objects.On(eNPCType.ActivatorDoor, OpenOrClose);
    }

    /// <summary>Returns the id of a door's navmesh gate, or 0 for other actors.</summary>
    public static int GateOf(Actor actor)
    {
        var isDoor = actor.Ai.GetNpcType() is eNPCType.Door or eNPCType.ActivatorDoor;
        // A door without an interaction row also yields 0, so callers test for > 0 before they
        // touch a gate.
        return isDoor && actor.Row.Interaction is { } interaction ? interaction.doorId : 0;
    }

    static eCommonResult OpenOrClose(Player player, Actor door, eObjectActionType action)
    {
        if (action is not (eObjectActionType.Open or eObjectActionType.Close))
            return eCommonResult.InvalidArgument;
        // Repeating the current state succeeds without another broadcast or Operated event.
        if (door.Record.objectActionType == action)
            return eCommonResult.Success;
        FieldObjects.SetState(door, action);
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Operated, door.Record.characterId, target: door);
        return eCommonResult.Success;
    }
}
