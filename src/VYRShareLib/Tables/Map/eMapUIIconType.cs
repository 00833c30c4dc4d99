namespace VYRShareLib;

/// <summary>What kind of place one can travel to.</summary>
public enum eMapUIIconType
{
    none = 0,
    town = 1,
    huntingArea = 2,
    dungeon = 3,
    basecamp = 4,
}
