/*
 * Starts, restores and ends rides. A ride consists of the character's IsRiding flag and, on the
 * actor, the ride speed, the ride id, the status effect and the state Ride; Ride sets them
 * together and Dismount clears them together. A client's request arrives in RideOrDismount. The
 * flag outlives the actor, so the Creating handler calls Ride again for the new actor of a player
 * who was riding. On each step of a zone, DismountInterrupted ends rides that no longer fit the
 * actor's state or the equipped mount.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Lets characters ride the mount that they have equipped.</summary>
public static class Mounts
{
    /// <summary>Id of the status effect with the speed bonus that every mount gives.</summary>
    const int RidingEffect = 7701;

    public static void Register(GameServer server)
    {
        server.Objects.OnRide = RideOrDismount;
        server.CharacterSelected += player => player.Character.IsRiding = false;
        server.World.Creating += actor =>
        {
            if (actor.Player is not { Character.IsRiding: true } player)
                return;
            // Ride repeats its checks for the new actor. If it refuses, for example in a Colosseum
            // area, the flag must be cleared, or the character would count as riding without a
            // mounted actor.
            var result = Ride(player);
            if (result != eCommonResult.Success)
                player.Character.IsRiding = false;
        };
        server.World.Stepping += (zone, _) => DismountInterrupted(zone);
    }

    /// <summary>Ends the ride. Does nothing if the player is not riding.</summary>
    public static void Dismount(Player player)
    {
        var actor = player.Actor;
        if (!player.Character.IsRiding)
            return;
        player.Character.IsRiding = false;
        actor.Ai.rideSpeed = 0;
        StatusEffects.Remove(actor, RidingEffect);
        actor.Ai.SetRideId(0);
        // The state may already have changed to Battle, for example, when DismountInterrupted
        // calls this. Only Ride is replaced, so that the newer state is kept.
        if (actor.State == eCharacterState.Ride)
            actor.State = eCharacterState.Alive;
    }

    internal static Item? Equipped(Player player)
    {
        foreach (var item in player.Character.Equipment)
        {
            // An item without a table row does not match the pattern and is skipped.
            if (ServerTables.All.GetItemData(item.itemId) is { equipSlot: eEquipSlot.Ride })
                return item;
        }
        return null;
    }

    /// <summary>Returns the equipped mount's own speed bonus in percent. Null without a mount.</summary>
    static int? MountSpeed(Player player) => Equipped(player) is { } mount ? ServerTables.All.GetItemData(mount.itemId)!.etcValue : null;

    static eCommonResult RideOrDismount(Player player, CS_ObjectAction request)
    {
        if (request.actionType == eObjectActionType.Deactive)
        {
            Dismount(player);
            return eCommonResult.Success;
        }
        if (request.actionType != eObjectActionType.Active)
            return eCommonResult.InvalidArgument;
        // The client names the mount by its mId, which must be that of the equipped item.
        if (Equipped(player) is not { } mount || mount.mId != request.objectId)
            return eCommonResult.InvalidItem;
        var result = Ride(player);
        // Reported here and not in Ride, so that remounting after a zone change does not count as
        // a new Mounted event.
        if (result == eCommonResult.Success)
            player.Server.PlayerEvents.Report(player, PlayerEventKind.Mounted, mount.itemId);
        return result;
    }

    static eCommonResult Ride(Player player)
    {
        var actor = player.Actor;
        if (Equipped(player) is not { } mount)
            return eCommonResult.InvalidItem;
        if (actor.IsDead)
            return eCommonResult.AlreadyDead;
        if (actor.State == eCharacterState.Battle)
            return eCommonResult.InBattle;
        if (actor.State == eCharacterState.Flight)
            return eCommonResult.AlreadyFlight;
        if (actor.Zone.AreaAt(actor.Position)?.areaType == (short)eZoneAreaType.Colosseum)
            return eCommonResult.CantRideArea;
        var row = ServerTables.All.GetItemData(mount.itemId)!;
        player.Character.IsRiding = true;
        // DismountInterrupted later compares this copy of etcValue with the equipped mount's
        // value, so both must come from the same column.
        actor.Ai.rideSpeed = row.etcValue;
        if (actor.Ai.GetCharStatusEffect(RidingEffect) is null)
            StatusEffects.Apply(actor, RidingEffect);
        actor.Ai.SetRideId(row.modelId);
        actor.State = eCharacterState.Ride;
        return eCommonResult.Success;
    }

    /// <summary>Dismounts players whose state or mount speed has changed.</summary>
    static void DismountInterrupted(Zone zone)
    {
        for (var i = 0; i < zone.Players.Count; i++)
        {
            var player = zone.Players[i];
            // Without a mount MountSpeed is null, which differs from every number, so taking the
            // mount off ends the ride. Changing from a mount with 30 to one with 50 also ends it,
            // because rideSpeed is still 30.
            if (player.Character.IsRiding && (player.Actor.State != eCharacterState.Ride || MountSpeed(player) != player.Actor.Ai.rideSpeed))
                Dismount(player);
        }
    }
}
