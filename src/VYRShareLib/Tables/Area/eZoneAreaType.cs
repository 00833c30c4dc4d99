/*
 * Numbers the purposes for AreaSettingData.areaType, so changing a value would give existing rows
 * another purpose.
 */
namespace VYRShareLib;

/// <summary>Purpose of an area.</summary>
public enum eZoneAreaType
{
    None = 0,
    Town = 1,
    HuntingArea = 2,
    Dungeon = 3,
    Basecamp = 4,
    ManorBattle = 5,
    ManorBasecamp = 6,
    ManorHunting = 7,
    SiegeWar = 8,
    FreePKArea = 9,
    Colosseum = 10,
}
