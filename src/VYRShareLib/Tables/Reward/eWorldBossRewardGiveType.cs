namespace VYRShareLib;

/// <summary>The measure that decides which fighters receive a reward.</summary>
public enum eWorldBossRewardGiveType
{
    None = 0,
    ContributionPer = 1,
    ContributionRank = 2,
}
