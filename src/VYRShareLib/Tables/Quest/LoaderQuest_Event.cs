namespace VYRShareLib;

/// <summary>The quests that lead to a character's awakening.</summary>
[TableRecord]
public partial class LoaderQuest_Event : BaseLoader, IEditorLoader<EventQuestData>
{
    [Index(0)] public virtual EventQuestData[]? eventDataObject { get; set; }

    /// <summary>The first quest of each group, with the other quests of the group.</summary>
    [JsonIgnore] public Dictionary<EventQuestData, List<EventQuestData>> groupQuestDic { get; } = [];

    /// <summary>The groups, ordered by the id of their first quest.</summary>
    [JsonIgnore] public List<KeyValuePair<IGroupQuestData, List<IGroupQuestData>>> sortedGroupQuestPairList { get; } = [];

    [PublicAPI] public EventQuestData[]? GetEventDataObject() => eventDataObject;

    /// <summary>Reads the quests. The file is missing if there are none.</summary>
    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/Quest_Event.json";
        eventDataObject = DataManager.Loader.FileExists(file) ? GetDataObjects<EventQuestData>(file, nameof(EventQuestData)) : [];
        LoaderQuest.MakeGroupQuestDic(eventDataObject, groupQuestDic, sortedGroupQuestPairList);
    }

    public override void OnConnectComplete() => LoaderQuest.MakeGroupQuestDic(eventDataObject, groupQuestDic, sortedGroupQuestPairList);

    public Dictionary<string, EventQuestData> LoadDatasFromJsonForEditor() => LoaderQuest.ReadEditorRows<EventQuestData>("Quest_Event.json");
}
