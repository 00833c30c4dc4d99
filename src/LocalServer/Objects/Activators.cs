using VYRShareLib;

namespace LocalServer;

/// <summary>Lets players capture activators for their alliance. A captured activator opens its chests.</summary>
static class Activators
{
    /// <summary>Seconds for which a player must use an activator. Clients have the same value.</summary>
    const float HoldSeconds = 5;

    public static void Register(GameServer server) => server.Objects.On(eNPCType.Activator, Hold);

    static eCommonResult Hold(Player player, Actor activator, eObjectActionType action)
    {
        // A second touch must not restart HoldSeconds, because the client's progress continues.
        if (action == eObjectActionType.Active && player.Actor.Hold?.Target == activator)
            return eCommonResult.Success;
        var result = FieldObjects.Hold(player.Actor, activator, action, HoldSeconds);
        if (result != eCommonResult.Success || action != eObjectActionType.Complete)
            return result;
        // Finds the opposite alliance, to which the activator switches if the player has no alliance.
        var other = activator.Record.allianceId == (byte)eAllianceType.Coral ? eAllianceType.Jade : eAllianceType.Coral;
        var own = player.Actor.Record.allianceId;
        activator.Ai.SetAllianceId(own > 0 ? own : (byte)other);
        FieldObjects.SetState(activator, eObjectActionType.Complete);
        // Opens the activator's chests, which have the same NpcTypeValue.
        foreach (var box in player.Zone.Actors)
        {
            if (box.Ai.GetNpcType() == eNPCType.AltarOfGod && box.Ai.GetNpcTypeValue() == activator.Ai.GetNpcTypeValue())
                FieldObjects.SetState(box, eObjectActionType.Open);
        }
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Operated, activator.Record.characterId, target: activator);
        return result;
    }
}
