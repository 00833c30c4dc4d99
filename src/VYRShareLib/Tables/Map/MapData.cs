namespace VYRShareLib;

/// <summary>The image of a map, and the scale and centre that place world positions on it.</summary>
[TableRecord]
public class MapData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual string? mapFileName { get; set; }
    [Index(2)] public virtual float mapScale { get; set; } // map units for one unit of the world
    [Index(3)] public virtual float zoneMapCenterPositionX { get; set; }
    [Index(4)] public virtual float zoneMapCenterPositionY { get; set; } // z of the world
}
