namespace VYRShareLib;

/// <summary>On which maps a mark is shown.</summary>
public enum eShowTargetMap
{
    No = 0,
    World = 1, // the zone's main map
    Local = 2, // a map of one of its parts
    Both = 3,
    _nShowTargetMap = 4,
}
