/*
 * Describes an area of a zone: its texts, PK rule, music, map and spawners. The row stores
 * spawners as ids, and GetGroupSpawner works on the linked objects instead, so it finds nothing
 * until linkedSpawners is filled.
 */
using System.Numerics;

namespace VYRShareLib;

[TableRecord]
public partial class AreaSettingData
{
    [Index(0), RefersTo("ZoneSettingData.zoneId")] public virtual short zoneId { get; set; }
    [Index(1)] public virtual short areaId { get; set; }
    [Index(2), TextKey] public virtual string? areaNameKey { get; set; }
    [Index(3), TextKey] public virtual string? areaNotifyKey { get; set; }
    /// <summary>
    /// LoaderAreaLattice.ConnectServer compares this number with 1, 2 and 3 and marks the lattice
    /// cells of areaId accordingly. Another value adds no mark.
    /// </summary>
    [Index(4)] public virtual int areaPKType { get; set; } // eAreaPKType
    [Index(5)] public virtual short[]? spawnerIds { get; set; }
    [Index(6), RefersTo("EffectData.id")] public virtual int mainBGMId { get; set; }
    [Index(7), RefersTo("EffectData.id")] public virtual int[]? BGMId { get; set; }
    [Index(8), RefersTo("EffectData.id")] public virtual int[]? battleBGMId { get; set; }
    [Index(9)] public virtual bool hideZoneNotifyUI { get; set; }
    [Index(10)] public virtual bool freeTeleport { get; set; }
    [Index(11), RefersTo("MapData.id")] public virtual int mapId { get; set; }
    [Index(12)] public virtual short areaType { get; set; } // eZoneAreaType

    /// <summary>The spawners of <see cref="spawnerIds"/>. Only servers link them.</summary>
    public List<SpawnData>? linkedSpawners;

    /// <summary>Returns the group's spawner nearest to the position, ignoring heights. Of several at the same distance, returns the first one.</summary>
    [PublicAPI]
    public SpawnData? GetGroupSpawner(short groupId, Vector3 position)
    {
        SpawnData? nearest = null;
        var best = float.MaxValue;
        foreach (var spawner in linkedSpawners ?? [])
        {
            if (spawner.spawnGroupId != groupId)
                continue;
            // Squared distances have the same order as real ones, so no square root is needed:
            // offsets of 3 in X and 4 in Z give 25. The vector's second component is Z, because Y
            // is the height.
            var distance = new Vector2(spawner.pos.X - position.X, spawner.pos.Z - position.Z).LengthSquared();
            if (distance < best)
            {
                best = distance;
                nearest = spawner;
            }
        }
        // Null if no linked spawner belongs to the group.
        return nearest;
    }
}
