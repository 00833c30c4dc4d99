/*
 * Selects the kind of condition to which ConditionValue of a WorldBossReward belongs.
 */
namespace VYRShareLib;

public enum eWorldBossRewardConditionType
{
    None = 0,
    Kill = 1,
    DealHP = 2,
}
