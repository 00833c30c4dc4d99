namespace VYRShareLib;

/// <summary>A quest seen as one of its kind: category and class must agree.</summary>
public partial class QuestData
{
    public DailyQuestData? GetDailyQuestData() => questCategory == eQuestCategory.Daily ? this as DailyQuestData : null;
    public ZoneQuestData? GetZoneQuestData() => questCategory == eQuestCategory.Zone ? this as ZoneQuestData : null;
    public ZoneQuestData? GetZoneGuideQuestData() => questCategory == eQuestCategory.ZoneGuide ? this as ZoneQuestData : null;
    public EventQuestData? GetEventQuestData() => questCategory == eQuestCategory.Event ? this as EventQuestData : null;

    /// <summary>The quests that follow; those after the first may be 0. None also for guide quests and achievements, whatever they hold.</summary>
    public int[]? GetNextQuestIDs() =>
        questCategory is not (eQuestCategory.None or eQuestCategory.Achievement or eQuestCategory.ZoneGuide)
        && this is LevelQuestData { nextQuestId: [not 0, ..] next } ? next : null;
}
