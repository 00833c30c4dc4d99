using VYRShareLib;

namespace VYRClient;

/// <summary>Helpers for the windows that list quests.</summary>
public static class MissionUtil
{
    public const int DAILY_ACTIVITY_SCORE_COUNT = 5, DAILY_ACTIVITY_TOTAL_SCORE = 1000;

    public static RewardData? GetFirstQuestReward(int rewardGroupId, eCharacterClassType classType) =>
        DataManager.Instance.GetRewardArray(rewardGroupId, classType).FirstOrDefault();

    /// <summary>Whether to list a quest. The edition for age 15 hides fountain quests without a reward to claim.</summary>
    public static bool IsPossibleInEdition(Quest quest)
    {
        var needsFountain = quest.questData.questType == eQuestType.FountainCoinThrow;
        if (!GameConfig.IsAge15 || !needsFountain)
            return true;
        return quest.IsCompleteCondition() && !quest.IsGetReward();
    }

    [PublicAPI] public static Quest? GetQuest(int missionId) => QuestManager.Instance.GetQuest(missionId);
}
