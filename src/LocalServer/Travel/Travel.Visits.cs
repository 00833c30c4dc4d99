using System.Numerics;
using VYRShareLib;
using static VYRShareLib.ZoneSettingData;

namespace LocalServer;

// Entering a zone, the spawn after loading, and leaving.
public sealed partial class Travel
{
    /// <summary>Moves a player to its session's destination, or else to the character's saved position.</summary>
    internal SC_ZoneEnter Enter(Player player)
    {
        Interrupt(player);
        var session = player.Session!;
        if (player.BotPlayer is null)
            server.BotPlayers.MoveIn(session.Group);
        server.SetOnline(player);
        var place = session.Destination is { Copy: null or { IsClosed: false } } destination ? destination : SavedPlace(player.Character);
        var zone = place.Copy ?? OpenZone(player.ServerGroupId, place.ZoneId);
        session.Destination = null;
        session.ZoneId = zone.Id;
        zone.Admit(player, FindLandingPoint(zone, place), place.Angle);
        if (place.IsFallen)
            player.Actor.LieDead();
        player.Save();
        var reply = new SC_ZoneEnter { zoneId = zone.Id, channelId = SessionKeys.ChannelId, userCharacter = player.Character.Info };
        server.World.OnEntering(player, reply);
        return reply;
    }

    Zone OpenZone(int serverGroupId, int zoneId) => ServerTables.All.GetZoneSettingData(zoneId)!.IsInstanceDungeon()
        ? server.World.OpenInstancedZone(serverGroupId, zoneId)
        : server.World.Shared(serverGroupId, zoneId);

    /// <summary>Whether a character may still enter a place. A dungeon, for example, may have ended.</summary>
    internal static bool IsOpen(Place place, SavedCharacter character) => place.Copy is null || place.Copy.Instance?.IsOpenTo(character.Info.id) == true;

    internal void Spawn(Player player)
    {
        if (player.Actor.IsSpawned)
            return;
        player.Zone.Add(player.Actor);
        // Clears ReconnectState only after loading, because the connection could be lost again during loading.
        player.Character.ReconnectState = null;
        player.Actor.EmptyPendingUpdate();
        SendSpawn(player, eSpawnType.Spawn);
        server.World.OnSpawned(player);
        server.PlayerEvents.Report(player, PlayerEventKind.EnteredZone, player.Zone.Id);
    }

    /// <summary>Removes a player from its zone, or cancels its return after a lost connection. <c>GoLobby</c> also sets it offline.</summary>
    internal void Leave(Player player, eZoneChangeType changeType)
    {
        var session = player.Session!;
        if (player.IsInZone)
        {
            Dismiss(player);
        }
        else if (session.Destination is { } place && place.ZoneId == session.ZoneId)
        {
            // Stores the place of a dead character, because it must still revive where its connection was lost.
            if (session.Character is { } own)
                own.ReconnectState = own.Info.curHP == 0 ? new(place, session.InstanceSteps, session.LastDeath) : null;
            session.Destination = null;
        }
        if (changeType != eZoneChangeType.GoLobby)
            return;
        session.Destination = null;
        session.ZoneId = 0;
        server.SetOffline(player);
    }

    /// <summary>Takes a player out of its zone, and stores where to continue.</summary>
    internal void Interrupt(Player player)
    {
        if (!player.IsInZone)
            return;
        var actor = player.Actor;
        Dismiss(player);
        player.Session!.Destination ??= Place.WayBackOf(actor);
    }

    /// <summary>Saves the character's HP, and the zone and position in which it starts after the next login.</summary>
    internal static void Remember(Actor actor)
    {
        var info = actor.Player!.Character.Info;
        var row = actor.Zone.Row;
        info.curHP = actor.IsDead ? 0 : actor.Record.currentHP;
        var previousZoneId = info.lastZoneId;
        // Saves the destination of a travelling player, because he may have paid for it.
        if (actor.Player.Session?.Destination is { Copy: null } destination
            && ServerTables.All.GetZoneSettingData(destination.ZoneId) is { exitZoneType: eExitZoneType.Normal })
        {
            SetLastZone(destination.ZoneId);
            info.lastPositionX = destination.Position.X;
            info.lastPositionZ = destination.Position.Z;
            return;
        }
        if (row.exitZoneType == eExitZoneType.CannotLastZone)
            return;
        SetLastZone(row.GetExitZoneId(previousZoneId, out var spawnerId));
        var position = row.exitZoneType != eExitZoneType.Normal ? Place.AtSpawner(info.lastZoneId, spawnerId).Position
            // Saves the position at which a dead character will revive.
            : actor.IsDead ? Place.CampOf(actor).Position
            : actor.Position;
        info.lastPositionX = position.X;
        info.lastPositionZ = position.Z;

        void SetLastZone(int zoneId)
        {
            info.lastZoneId = zoneId;
            // Stores the previous zone, because scrolls can teleport the character back there.
            if (zoneId != previousZoneId)
                actor.Player.Character.LeftZoneId = previousZoneId;
        }
    }

    void Dismiss(Player player)
    {
        try
        {
            server.World.OnLeaving(player);
        }
        finally
        {
            player.Save();
            player.Zone.Dismiss(player);
        }
    }

    static Place SavedPlace(SavedCharacter character)
    {
        var info = character.Info;
        var zone = ServerTables.All.GetZoneSettingData(info.lastZoneId);
        var hasLeftTutorial = zone is { isTutorial: true } && InstanceQuests.HasFinishedTutorial(character);
        if (zone is null || hasLeftTutorial)
            return Place.AtSpawner(ServerTables.Constants.newCharacterStartZoneID);
        return new Place(info.lastZoneId, new Vector3(info.lastPositionX, 0, info.lastPositionZ));
    }
}
