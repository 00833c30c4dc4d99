namespace VYRShareLib;

/// <summary>How a reward is shared among those who fought.</summary>
public enum eWorldBossRewardGiveType
{
    None = 0,
    ContributionPer = 1,
    ContributionRank = 2,
}
