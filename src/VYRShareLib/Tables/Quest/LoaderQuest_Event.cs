namespace VYRShareLib;

/// <summary>The quests on the way to a character's awakening.</summary>
[TableRecord]
public partial class LoaderQuest_Event : BaseLoader, IEditorLoader<EventQuestData>
{
    [Index(0)] public virtual EventQuestData[]? eventDataObject { get; set; }

    /// <summary>The first quest of each group with the others.</summary>
    [JsonIgnore] public Dictionary<EventQuestData, List<EventQuestData>> groupQuestDic { get; } = [];

    /// <summary>The same, ordered by the first quest's number.</summary>
    [JsonIgnore] public List<KeyValuePair<IGroupQuestData, List<IGroupQuestData>>> sortedGroupQuestPairList { get; } = [];

    public EventQuestData[]? GetEventDataObject() => eventDataObject;

    /// <summary>A world without such quests has no file for them.</summary>
    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/Quest_Event.json";
        eventDataObject = DataManager.Loader.FileExists(file) ? GetDataObjects<EventQuestData>(file, nameof(EventQuestData)) : [];
        LoaderQuest.MakeGroupQuestDic(eventDataObject, groupQuestDic, sortedGroupQuestPairList);
    }

    public override void OnConnectComplete() => LoaderQuest.MakeGroupQuestDic(eventDataObject, groupQuestDic, sortedGroupQuestPairList);

    public Dictionary<string, EventQuestData> LoadDatasFromJsonForEditor() => LoaderQuest.ReadEditorRows<EventQuestData>("Quest_Event.json");
}
