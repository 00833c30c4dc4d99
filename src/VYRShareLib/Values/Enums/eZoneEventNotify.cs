/*
 * Gives the beginning and end of an event separate values, which need not be neighbours:
 * ManorBossSpawn is 6 and ManorBossDead is 9.
 */
namespace VYRShareLib;

/// <summary>An announced event in the zone.</summary>
[WireEnum(736)]
public enum eZoneEventNotify
{
    None = 0,
    BossNotify = 1,
    LatiumNotify = 2,
    ManorGuardianSpawn = 3,
    ManorGuardianOccupation = 4,
    HotTimeBuff = 5,
    ManorBossSpawn = 6,
    HunterEventStart = 7,
    HunterEventEnd = 8,
    ManorBossDead = 9,
    GuildRaidNotify = 10,
}
