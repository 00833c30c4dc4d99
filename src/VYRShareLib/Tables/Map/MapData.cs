namespace VYRShareLib;

/// <summary>The picture of a map and how places of the world fall on it.</summary>
[TableRecord]
public class MapData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual string? mapFileName { get; set; }
    [Index(2)] public virtual float mapScale { get; set; } // units of the map for one of the world
    [Index(3)] public virtual float zoneMapCenterPositionX { get; set; }
    [Index(4)] public virtual float zoneMapCenterPositionY { get; set; } // z of the world
}
