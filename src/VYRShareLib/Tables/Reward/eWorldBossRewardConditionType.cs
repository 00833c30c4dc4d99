namespace VYRShareLib;

/// <summary>The condition of a world boss's reward.</summary>
public enum eWorldBossRewardConditionType
{
    None = 0,
    Kill = 1,
    DealHP = 2,
}
