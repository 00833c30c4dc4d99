/*
 * Passes reward lookups on to loaderReward, which keeps only the rewards that the given class may
 * have.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public RewardData[] GetRewardArray(int rewardGroupId, eCharacterClassType myClass) => loaderReward.GetRewardArray(rewardGroupId, myClass);

    public RewardData[] GetRewardbyType(int rewardGroupId, eCharacterClassType myClass, eRewardType rewardType) =>
        loaderReward.GetRewardArraybyType(rewardGroupId, myClass, rewardType);

    /// <summary>
    /// countArray runs parallel to the returned items. If baseItem is true, an itemType other than
    /// __Money__ gives empty arrays.
    /// </summary>
    public ItemData?[] GetRewardbyType(int rewardGroupId, out int[] countArray, eCharacterClassType myClass, eItemType itemType, bool baseItem) =>
        loaderReward.GetRewardItemArraybyType(rewardGroupId, out countArray, myClass, itemType, baseItem);
}
