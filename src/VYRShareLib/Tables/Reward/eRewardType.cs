/*
 * Decides what rewardId in RewardData refers to; LoaderReward looks up items only for None and
 * Item.
 */
namespace VYRShareLib;

public enum eRewardType
{
    None = 0,
    Item = 1,
    Buff = 2,
    Skill = 3,
    CharacterAwaken = 4,
}
