namespace VYRShareLib;

/// <summary>Receivers of a monster's drops.</summary>
public enum eMonsterDropType : byte
{
    None = 0,
    LastAttack = 1,
    All = 2,
    ContributionRate = 3,
    ContributionRateItem = 4,
    GuildRaid = 5,
    Max_MonsterDropType = 6,
}
