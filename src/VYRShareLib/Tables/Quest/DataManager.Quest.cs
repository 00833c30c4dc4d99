namespace VYRShareLib;

public partial class DataManager
{
    public QuestData? GetQuestData(int id) => loaderQuest.GetQuestData(id);
    public AchievementData? GetAchievementData(int achievementId) => loaderAchievement.GetAchievementData(achievementId);
    public CollectionData? GetCollectionData(int collectionId) => loaderCollectionData.GetCollectionData(collectionId);
    public List<CollectionLocateInfo>? GetCollectionLocateInfo(int locationId) => loaderCollectionData.GetCollectionLocateInfo(locationId);

    /// <summary>Returns the quest whose reward is shown. Epic and event quests name it in their row. Null if they name none.</summary>
    public QuestData? GetQuestDataForRewardInfo(QuestData sourceQuestData)
    {
        if (sourceQuestData.GetQuestCategory() is not (eQuestCategory.Epic or eQuestCategory.Event))
            return sourceQuestData;
        if (sourceQuestData.notifyQuestInfo != 0 && GetQuestData(sourceQuestData.notifyQuestInfo) is { } notified)
            return notified;
        // If notifyQuestInfo names no quest, notifyRewardInfo may name one.
        return sourceQuestData.notifyRewardInfo == 0 ? null : GetQuestData(sourceQuestData.notifyRewardInfo);
    }
}
