namespace VYRShareLib;

// Casts a quest to its class. Null unless category and class match.
public partial class QuestData
{
    [PublicAPI] public DailyQuestData? GetDailyQuestData() => questCategory == eQuestCategory.Daily ? this as DailyQuestData : null;
    public ZoneQuestData? GetZoneQuestData() => questCategory == eQuestCategory.Zone ? this as ZoneQuestData : null;
    public ZoneQuestData? GetZoneGuideQuestData() => questCategory == eQuestCategory.ZoneGuide ? this as ZoneQuestData : null;
    public EventQuestData? GetEventQuestData() => questCategory == eQuestCategory.Event ? this as EventQuestData : null;

    /// <summary>Returns the next quests, or null. Ids after the first may be 0. Guide quests and achievements never have next quests.</summary>
    public int[]? GetNextQuestIDs()
    {
        if (questCategory is eQuestCategory.None or eQuestCategory.Achievement or eQuestCategory.ZoneGuide)
            return null;
        return this is LevelQuestData { nextQuestId: [not 0, ..] next } ? next : null;
    }
}
