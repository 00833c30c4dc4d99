/*
 * Kinds of fountain reward; FountainRewardHistory.rewardType carries one as a byte.
 */
namespace VYRShareLib;

public enum eFountainRewardType
{
    None = 0,
    Currency = 1,
    Item = 2,
    WorldBuff = 3,
    Max = 4,
}
