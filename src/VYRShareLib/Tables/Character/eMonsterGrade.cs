namespace VYRShareLib;

/// <summary>Ordinary bosses lie between BossMin and BossMax, event bosses between their start and end.</summary>
public enum eMonsterGrade
{
    None = 0,
    Normal = 1,
    Elite = 2,
    ZoneBoss = 3,
    FieldRaidBoss = 4,
    WorldRadeBoss = 5,
    ActBoss = 6,
    OffenceObject = 7,
    DefenceObject = 8,
    EventBossStart = 11,
    EventBossEnd = 14,
    BlueBoss = 20,
    RedBoss = 21,
    BossMin = 3,
    BossMax = 6,
}
