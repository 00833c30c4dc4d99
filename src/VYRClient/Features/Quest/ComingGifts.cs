/*
 * Looks ahead along the epic quest chain, from the active quest with the lowest id, for an item
 * that is a reward or can be crafted from a quest's start items.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>What the story is about to give, or to have the hero make: nobody should pay for it just before.</summary>
public static class ComingGifts
{
    /// <summary>Some four quests.</summary>
    const int StepsAhead = 16;

    public static bool Has(int itemId)
    {
        var step = QuestManager.Instance.GetQuestsFromCategory(eQuestCategory.Epic).MinBy(quest => quest.questId)?.questData;
        for (var ahead = 0; ahead < StepsAhead && step is not null; ahead++)
        {
            if (IsIn(step.rewardGroupId, itemId) || step.startItemGroupID != 0 && IsMadeOf(step.startItemGroupID, itemId))
                return true;
            // Follows only the first successor; a quest without one, or without table data, ends
            // the search.
            step = step.GetNextQuestIDs() is [var next, ..] ? DataManager.Instance.GetQuestData(next) : null;
        }
        return false;
    }

    /// <summary>
    /// Requires at least one material, because TrueForAll is true for an empty list.
    /// </summary>
    static bool IsMadeOf(int gifts, int itemId) =>
        DataManager.Instance.GetCraftRecipeByItemId(itemId) is { listRecipe: { Count: > 0 } materials } && materials.TrueForAll(material => IsIn(gifts, material.itemId));

    /// <summary>
    /// Group 0 means no rewards, and without an own player the answer is false.
    /// </summary>
    static bool IsIn(int rewardGroupId, int itemId) => rewardGroupId != 0 && ZonePlayer.OwnRules is { } own
        && Array.Exists(DataManager.Instance.GetRewardArray(rewardGroupId, own.characterClass), reward => reward.rewardType == eRewardType.Item && reward.rewardId == itemId);
}
