/*
 * Reads one file into two arrays, one for each class of quest, which LoaderQuest later merges into
 * its dictionary by id.
 */
namespace VYRShareLib;

/// <summary>The quests of each day and of each week.</summary>
[TableRecord]
public partial class LoaderQuest_Daily : BaseLoader, IEditorLoader<DailyQuestData>
{
    [Index(0)] public virtual DailyQuestData[]? dailyDataObject { get; set; }
    [Index(1)] public virtual WeeklyQuestData[]? weeklyDataObject { get; set; }

    [PublicAPI] public DailyQuestData[]? GetDailyDataObject() => dailyDataObject;
    [PublicAPI] public WeeklyQuestData[]? GetWeeklyDataObject() => weeklyDataObject;

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/Quest_Daily.json";
        // The class name selects the rows, so both calls can read the same file.
        dailyDataObject = GetDataObjects<DailyQuestData>(file, nameof(DailyQuestData));
        weeklyDataObject = GetDataObjects<WeeklyQuestData>(file, nameof(WeeklyQuestData));
    }

    public Dictionary<string, DailyQuestData> LoadDatasFromJsonForEditor() => LoaderQuest.ReadEditorRows<DailyQuestData>("Quest_Daily.json");
    /// <summary>
    /// Separate from the method above, whose result type holds only daily quests. LoaderQuest calls
    /// both on one instance to collect the editor rows.
    /// </summary>
    public Dictionary<string, WeeklyQuestData> LoadWeeklyDatasFromJsonForEditor() => LoaderQuest.ReadEditorRows<WeeklyQuestData>("Quest_Daily.json");
}
