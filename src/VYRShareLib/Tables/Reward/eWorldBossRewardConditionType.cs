namespace VYRShareLib;

/// <summary>What a reward of a world boss waits for.</summary>
public enum eWorldBossRewardConditionType
{
    None = 0,
    Kill = 1,
    DealHP = 2,
}
