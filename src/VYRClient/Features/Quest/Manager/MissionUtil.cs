using VYRShareLib;

namespace VYRClient;

/// <summary>Look-ups for the screens of missions.</summary>
public static class MissionUtil
{
    public const int DAILY_ACTIVITY_SCORE_COUNT = 5, DAILY_ACTIVITY_TOTAL_SCORE = 1000;

    public static RewardData? GetFirstQuestReward(int rewardGroupId, eCharacterClassType classType) =>
        DataManager.Instance.GetRewardArray(rewardGroupId, classType).FirstOrDefault();

    /// <summary>Only the edition for adults lets its players throw coins into the fountains. What they have earned there is paid in either.</summary>
    public static bool IsPossibleInEdition(Quest quest) =>
        !GameConfig.IsAge15 || quest.questData.questType != eQuestType.FountainCoinThrow || (quest.IsCompleteCondition() && !quest.IsGetReward());

    public static Quest? GetQuest(int missionId) => QuestManager.Instance.GetQuest(missionId);
}
