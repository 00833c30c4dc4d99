/*
 * Numbers the actions of events explicitly and with gaps, such as 12 to 100 and 104 to 300, so a
 * value is no position in the list.
 */
namespace VYRShareLib;

public enum eEventActionType
{
    None = 0,
    ActorAction = 1,
    SkillUse = 2,
    Spawn = 3,
    SpawnTableOn = 4,
    SpawnTableOff = 5,
    Kill = 6,
    ObjectClose = 7,
    ObjectOpen = 8,
    ChangeTeam = 9,
    DecreaseDisableBattleCount = 10,
    GuildStatusEffect = 11,
    WorldBossEnter = 12,
    ZoneActorAction = 100,
    ZoneStatusEffect = 101,
    RequestEvent = 102,
    GiveItem = 103,
    ReqZoneEventStart = 104,
    WorldBossReward = 300,
    DirectReward = 1000,
    RequestReward = 1001,
}
