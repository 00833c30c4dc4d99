using System.Text.Json;

namespace VYRShareLib;

/// <summary>All quests by id, collected from the other quest tables. This loader reads no file of its own.</summary>
[TableRecord]
public partial class LoaderQuest : BaseLoader, IEditorLoader<QuestData>
{
    public const int NullQuestGroupID = 0;

    // Entries are never removed one by one, because that would change the order, and the first of several fitting quests counts.
    readonly Dictionary<int, QuestData> _questDataDict = [];
    readonly Dictionary<int, ZoneQuestData> _zoneGuideQuestDict = [];
    List<EpicTreeData>? _epicTreeDataList;

    [JsonIgnore] public Dictionary<int, QuestData> QuestDataDict => _questDataDict;

    public override void Read(string dataFilePath)
    {
    }

    /// <summary>Reads the story's tree from the member EpicTreeData of a JSON object.</summary>
    [PublicAPI]
    public void ReadEpicTree(JsonElement json)
    {
        if (json.TryGetProperty(nameof(EpicTreeData), out var rows) && rows.ValueKind == JsonValueKind.Array)
            _epicTreeDataList = [.. TableJson.ReadItems<EpicTreeData>(rows)];
    }

    /// <summary>Null unless <see cref="ReadEpicTree"/> was called.</summary>
    [PublicAPI] public List<EpicTreeData>? GetEpicTreeDataList() => _epicTreeDataList;

    public QuestData? GetQuestData(int id) => _questDataDict.GetValueOrDefault(id);
    public IEnumerable<QuestData> GetQuestDatas() => _questDataDict.Values;

    /// <summary>Returns the guide quest that an NPC completes.</summary>
    public ZoneQuestData? GetZoneGuideQuest(int completeNpc) => _zoneGuideQuestDict.GetValueOrDefault(completeNpc);

    public InstanceQuestData[] GetInstanceQuestDatas() => GetRows<InstanceQuestData>(eQuestCategory.Instance);
    [PublicAPI] public DailyQuestData[] GetDailyQuestDatas() => GetRows<DailyQuestData>(eQuestCategory.Daily);
    [PublicAPI] public WeeklyQuestData[] GetWeeklyQuestDatas() => GetRows<WeeklyQuestData>(eQuestCategory.Weekly);
    [PublicAPI] public EventQuestData[] GetEventQuestDatas() => GetRows<EventQuestData>(eQuestCategory.Event);

    T[] GetRows<T>(eQuestCategory category) where T : QuestData => [.. _questDataDict.Values.Where(quest => quest.questCategory == category).OfType<T>()];

    /// <summary>Fills the set with the repeatable quests that an NPC gives. They have the category Zone.</summary>
    public void FindRepeatQuestIDsByCharID(int charID, HashSet<int> repeatQuestIDs)
    {
        repeatQuestIDs.Clear();
        foreach (var quest in DataManager.Instance.loaderQuestZone?.zoneDataObject ?? [])
        {
            if (quest.acceptNpc == charID && quest.questCategory == eQuestCategory.Zone)
                repeatQuestIDs.Add(quest.questId);
        }
    }

    /// <summary>Groups quests by their groupID. The first quest of a group is its key; each quest without a group gets its own.</summary>
    public static void MakeGroupQuestDic<T>(T[]? rows, Dictionary<T, List<T>> groups, List<KeyValuePair<IGroupQuestData, List<IGroupQuestData>>> sorted)
        where T : QuestData, IGroupQuestData
    {
        var alone = 0;
        groups.Clear();
        foreach (var group in (rows ?? []).GroupBy(GroupOf))
            groups.Add(group.First(), [.. group.Skip(1)]);
        sorted.Clear();
        sorted.AddRange(groups.OrderBy(group => group.Key.questId)
            .Select(group => KeyValuePair.Create<IGroupQuestData, List<IGroupQuestData>>(group.Key, [.. group.Value])));

        // Each quest without a group gets a negative number of its own.
        int GroupOf(T row)
        {
            if (row.groupID != NullQuestGroupID)
                return row.groupID;
            alone--;
            return alone;
        }
    }

    /// <summary>Returns all quests but the wanted quests. Of two quests with the same id, the one from the later table is kept.</summary>
    public Dictionary<string, QuestData> LoadDatasFromJsonForEditor()
    {
        var result = new Dictionary<string, QuestData>();
        var daily = new LoaderQuest_Daily();
        Add(new LoaderQuest_Epic().LoadDatasFromJsonForEditor());
        Add(daily.LoadDatasFromJsonForEditor());
        Add(new LoaderQuest_Event().LoadDatasFromJsonForEditor());
        Add(new LoaderQuest_Instance().LoadDatasFromJsonForEditor());
        Add(daily.LoadWeeklyDatasFromJsonForEditor());
        return result;

        void Add<T>(Dictionary<string, T> table) where T : QuestData
        {
            foreach (var (id, quest) in table)
                result[id] = quest;
        }
    }

    internal static Dictionary<string, T> ReadEditorRows<T>(string fileName) where T : QuestData =>
        EditorLoader.ReadRows<T>(fileName, typeof(T).Name).ToDictionary(row => row.GetIDForEditor().ToString()!);
}
