namespace VYRShareLib;

/// <summary>Grade of a monster. Normal bosses lie from BossMin to BossMax, event bosses from EventBossStart to EventBossEnd.</summary>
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
