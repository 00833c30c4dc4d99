/*
 * Tells revivals, teleports and plain spawns apart. The revivals are not consecutive (2, 3 and
 * 11), so a range test would miss one.
 */
namespace VYRShareLib;

/// <summary>How a character spawns or revives.</summary>
[WireEnum(728)]
public enum eSpawnType
{
    None = 0,
    UserSpotSpawn = 1,
    ReviveSpawn = 2,
    ReviveScrollSpawn = 3,
    RetreatTeleport = 4,
    Teleport = 5,
    Spawn = 6,
    ZoneEmergencyEscape = 7,
    LayerSpawn = 8,
    FastLoginSpawn = 9,
    StartPositionSpawn = 10,
    ReviveSpawnByCurrency = 11,
}
