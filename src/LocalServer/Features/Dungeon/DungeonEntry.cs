using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Checks, charges and refunds the entry into dungeons.</summary>
static class DungeonEntry
{
    const float KeeperDistance = 2.5f;

    /// <summary>Checks whether a player may enter a zone and can pay for it.</summary>
    public static eCommonResult Check(Player player, ZoneSettingData zone)
    {
        var result = Travel.Check(player, zone.zoneId);
        if (result != eCommonResult.Success)
            return result;
        if (player.Zone.IsInstanced)
            return eCommonResult.NotInstanceDungeonEnter;
        result = DungeonTime.Check(player, zone);
        return result == eCommonResult.Success ? Tickets.Check(player, zone) : result;
    }

    /// <summary>Takes the price of a dungeon run and sets the player's destination. Call <see cref="Check"/> first.</summary>
    public static eCommonResult Grant(Player player, Instance run)
    {
        // Saved for a refund, in case the player loses the connection before he arrives.
        player.Character.PaidZoneId = run.Zone.Id;
        player.Character.PaidItemId = 0;
        Tickets.Take(player, run.Zone.Row);
        Travel.SetDestination(player, run.Entrance);
        return eCommonResult.Success;
    }

    internal static void Register(GameServer server) => server.World.Spawned += RefundUnusedEntry;

    /// <summary>Refunds a player who paid for a zone but spawned in another.</summary>
    static void RefundUnusedEntry(Player player)
    {
        var own = player.Character;
        if (own.PaidZoneId == 0)
            return;
        var zone = ServerTables.All.GetZoneSettingData(own.PaidZoneId);
        var itemId = own.PaidItemId;
        own.PaidZoneId = 0;
        own.PaidItemId = 0;
        player.Save();
        if (zone is null || zone.zoneId == player.Zone.Id)
            return;
        if (itemId != 0)
        {
            Goods.Give(player, SC_ItemObtain.eObtainType.Shop, itemId);
            return;
        }
        if (zone.IsColosseumDungeon())
            own.LastColosseum = default;
        Tickets.Return(player, zone);
    }

    public static bool IsInTown(Player player) => player.Zone.AreaAt(player.Actor.Position)?.areaType == (short)eZoneAreaType.Town;

    /// <summary>Returns an NPC's dungeon zone. Null if the NPC is too far away or of another type.</summary>
    public static ZoneSettingData? ZoneOf(Player player, int npcZId, eNPCType type)
    {
        if (Inventory.CheckNpc(player, npcZId, type) != eCommonResult.Success)
            return null;
        var keeper = player.Zone.Find(npcZId)!;
        return ServerTables.All.GetZoneSettingData(keeper.Ai.GetEnterZoneIdFromNPC(index: 0));
    }

    /// <summary>Returns the place in front of the NPC that leads into a zone, facing the NPC.</summary>
    public static Place AtKeeperOf(int dungeonZoneId)
    {
        var (keeperZoneId, keeper) = (
            from zoneId in ServerTables.All.loaderZoneSetting.GetZoneList()
            from spawner in ServerTables.All.loaderSpawn.GetMonsterSpawnDataByZoneId(zoneId) ?? []
            where spawner.spawnTargetKey is [var npc] && ServerTables.All.GetCharacterStatData(npc)?.Interaction?.enterZone?.Contains(dungeonZoneId) == true
            select (zoneId, spawner)).First();
        var facing = float.DegreesToRadians(keeper.spawnDegree);
        var ahead = new Vector3(MathF.Sin(facing), 0, MathF.Cos(facing));
        return new Place(keeperZoneId, keeper.pos + ahead * KeeperDistance, Angle: (keeper.spawnDegree + 180) % 360);
    }
}
