/*
 * Describes one marker from a zone's CSV file: its kind, its label, where it stands and on which
 * maps it shows. Place and IsTeleport store nothing and are worked out from pos and dataType at
 * each use.
 */
using System.Numerics;

namespace VYRShareLib;

/// <summary>A marker on the map of a zone.</summary>
[TableRecord, CsvRecord]
public class MapUIData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual eMapUIDataType dataType { get; set; }
    [Index(2)] public virtual eMapUIIconType iconType { get; set; }
    [Index(3), RefersTo("BaseData.characterId")] public virtual int characterId { get; set; }
    [Index(4)] public virtual string? name { get; set; }
    [Index(5), TextKey] public virtual string? displayName { get; set; }
    [Index(6)] public virtual int level { get; set; }
    [Index(7)] public virtual int textColor { get; set; }
    [Index(8)] public virtual Vector2 pos { get; set; } // x and z of the world
    [Index(9)] public virtual int teleportCost { get; set; } // gold
    [Index(10)] public virtual eShowTargetMap showTargetMap { get; set; }
    [Index(11), RefersTo("MapData.id")] public virtual int mapId { get; set; } // map that the marker opens
    [Index(12)] public virtual float teleportRandomRadius { get; set; }

    /// <summary>
    /// The second part of pos becomes z and the height is set to 0, so (12, 30) gives (12, 0, 30).
    /// </summary>
    public Vector3 Place => new(pos.X, 0, pos.Y);

    /// <summary>
    /// Only dataType decides; iconType and teleportCost play no part.
    /// </summary>
    public bool IsTeleport() => dataType == eMapUIDataType.customPosition;
}
