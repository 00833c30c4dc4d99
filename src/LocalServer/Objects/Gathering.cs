using VYRShareLib;

namespace LocalServer;

/// <summary>Gathering of herbs, ore and quest objects. The first player to finish gets the object.</summary>
static class Gathering
{
    public static void Register(GameServer server)
    {
        server.Objects.On(eNPCType.Collectable, Gather);
        server.Objects.On(eNPCType.QuestCollectable, (player, target, action) =>
            server.Objects.IsWantedByQuest(player, target) ? Gather(player, target, action) : eCommonResult.NotHaveQuest);
    }

    static eCommonResult Gather(Player player, Actor target, eObjectActionType action)
    {
        var actor = player.Actor;
        // Starts the gathering time, or checks that it is over.
        var result = FieldObjects.Hold(actor, target, action, target.Row.Interaction!.interactionTime);
        if (result != eCommonResult.Success)
            return result;
        if (action == eObjectActionType.Active)
        {
            Mounts.Dismount(player);
            actor.State = eCharacterState.Collecting;
            // Remembers the actor's new state. Gathering is cancelled when the actor leaves this state.
            actor.Hold = actor.Hold! with { State = actor.State };
            return eCommonResult.Success;
        }
        // Gives the object's items to the player, who has finished gathering.
        player.Server.AfterReply(() => Goods.Give(player, SC_ItemObtain.eObtainType.QuestItemDrop, Goods.Drops(actor, target)));
        player.Server.PlayerEvents.Report(player, PlayerEventKind.Gathered, target.Record.characterId, target: target);
        actor.Zone.Remove(target);
        return eCommonResult.Success;
    }
}
