using VYRShareLib;

namespace LocalServer;

/// <summary>Handles players' actions on objects such as doors and herbs.</summary>
public sealed class FieldObjects
{
    /// <summary>Handles an action on an object. Runs only if the player is alive and in reach.</summary>
    public delegate eCommonResult Answer(Player player, Actor target, eObjectActionType action);

    /// <summary>Seconds by which clients may complete the use of an object early, because they measure the time themselves.</summary>
    const double EarlyMargin = 0.25;

    readonly Dictionary<eNPCType, Answer> _answers = [];

    public FieldObjects(GameServer server)
    {
        server.InZone<CS_ObjectAction, SC_ObjectAction>((player, request) => new SC_ObjectAction
        {
            result = request.objectType == eObjectType.Ride && OnRide is not null ? OnRide(player, request) : Act(player, request),
            objectType = request.objectType,
            objectId = request.objectId,
            actionType = request.actionType,
            questId = request.questId,
        });
        server.World.Stepping += (zone, _) => EndBrokenHolds(zone);
    }

    /// <summary>Whether an open quest of the player needs the object.</summary>
    public Func<Player, Actor, bool> IsWantedByQuest { get; set; } = (_, _) => false;

    /// <summary>Handles mounting and dismounting, which use <see cref="CS_ObjectAction"/> too.</summary>
    internal Func<Player, CS_ObjectAction, eCommonResult>? OnRide { get; set; }

    public void On(eNPCType type, Answer answer) => _answers.Add(type, answer);

    /// <summary>Sets an object's state and sends it to nearby players. Also opens or closes a door's gate.</summary>
    public static void SetState(Actor target, eObjectActionType state)
    {
        target.Record.objectActionType = state;
        var gate = Doors.GateOf(target);
        if (gate > 0)
            target.Zone.Ground.SetGate(gate, isOpen: state == eObjectActionType.Open);
        target.Zone.SendAround(target, new SC_ZoneObjectUpdate
        {
            zId = target.Id,
            actionType = state,
            allianceId = target.Record.allianceId,
            disableBattleCount = target.Ai.disableBattleCount,
        });
    }

    /// <summary>Starts or completes the use of an object. Completing fails until the given seconds have almost passed.</summary>
    public static eCommonResult Hold(Actor actor, Actor target, eObjectActionType action, float seconds)
    {
        switch (action)
        {
            case eObjectActionType.Active:
                EndHold(actor);
                actor.Hold = new Hold(target, actor.Zone.Now, actor.Position, actor.State);
                return eCommonResult.Success;
            case eObjectActionType.Complete when actor.Hold is { } hold && hold.Target == target:
                if (actor.Zone.Now - hold.Since < seconds - EarlyMargin)
                    return eCommonResult.EnterWait;
                EndHold(actor);
                return eCommonResult.Success;
            default:
                return eCommonResult.InValidState;
        }
    }

    eCommonResult Act(Player player, CS_ObjectAction request)
    {
        var actor = player.Actor;
        if (request.objectType != eObjectType.Object)
            return eCommonResult.InvalidObject;
        // Handles Deactive before looking for the object, because it succeeds even if the object was removed.
        if (request.actionType == eObjectActionType.Deactive)
        {
            if (actor.Hold?.Target.Id == request.objectId)
                EndHold(actor);
            return eCommonResult.Success;
        }
        if (player.Zone.Find(request.objectId) is not { } target || !_answers.TryGetValue(target.Ai.GetNpcType(), out var answer))
            return eCommonResult.InvalidObject;
        if (actor.IsDead)
            return eCommonResult.AlreadyDead;
        if (actor.State == eCharacterState.Flight)
            return eCommonResult.AlreadyFlight;
        return actor.Reaches(target) ? answer(player, target, request.actionType) : eCommonResult.NPCUnavailableDistance;
    }

    static void EndHold(Actor actor)
    {
        actor.Hold = null;
        if (actor.State == eCharacterState.Collecting)
            actor.State = eCharacterState.Alive;
    }

    static void EndBrokenHolds(Zone zone)
    {
        for (var i = 0; i < zone.Players.Count; i++)
        {
            var player = zone.Players[i];
            if (player.Actor.Hold is not { } hold || hold.Lasts(player.Actor))
                continue;
            // Keeps a removed object in use for one more tick, so that the client gets its removal before the Deactive message.
            if (!hold.Target.IsSpawned && !hold.IsLost)
            {
                player.Actor.Hold = hold with { IsLost = true };
                continue;
            }
            EndHold(player.Actor);
            player.Send(new SC_ObjectAction { objectType = eObjectType.Object, objectId = hold.Target.Id, actionType = eObjectActionType.Deactive });
        }
    }
}
