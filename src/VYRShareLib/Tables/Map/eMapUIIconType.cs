namespace VYRShareLib;

/// <summary>The kind of a travel destination.</summary>
public enum eMapUIIconType
{
    none = 0,
    town = 1,
    huntingArea = 2,
    dungeon = 3,
    basecamp = 4,
}
