namespace VYRShareLib;

/// <summary>The maps on which a marker is shown.</summary>
public enum eShowTargetMap
{
    No = 0,
    World = 1, // the zone's main map
    Local = 2, // a map of one of its parts
    Both = 3,
    _nShowTargetMap = 4,
}
