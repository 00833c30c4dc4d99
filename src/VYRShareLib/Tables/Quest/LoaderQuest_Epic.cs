namespace VYRShareLib;

/// <summary>The quests of the main story.</summary>
[TableRecord]
public partial class LoaderQuest_Epic : BaseLoader, IEditorLoader<EpicQuestData>
{
    [Index(0)] public virtual EpicQuestData[]? dataObject { get; set; }

    /// <summary>The first quest of each group with the others.</summary>
    [JsonIgnore] public Dictionary<EpicQuestData, List<EpicQuestData>> groupQuestDic { get; } = [];

    /// <summary>The same, ordered by the first quest's number.</summary>
    [JsonIgnore] public List<KeyValuePair<IGroupQuestData, List<IGroupQuestData>>> sortedGroupQuestPairList { get; } = [];

    public EpicQuestData[]? GetDataObject() => dataObject;

    public override void Read(string dataFilePath)
    {
        dataObject = GetDataObjects<EpicQuestData>(dataFilePath + "/GameData/Quest_Epic.json", nameof(EpicQuestData));
        LoaderQuest.MakeGroupQuestDic(dataObject, groupQuestDic, sortedGroupQuestPairList);
    }

    public override void OnConnectComplete() => LoaderQuest.MakeGroupQuestDic(dataObject, groupQuestDic, sortedGroupQuestPairList);

    public Dictionary<string, EpicQuestData> LoadDatasFromJsonForEditor() => LoaderQuest.ReadEditorRows<EpicQuestData>("Quest_Epic.json");
}
