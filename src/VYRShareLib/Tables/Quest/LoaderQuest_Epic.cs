namespace VYRShareLib;

/// <summary>The quests of the main story.</summary>
[TableRecord]
public partial class LoaderQuest_Epic : BaseLoader, IEditorLoader<EpicQuestData>
{
    [Index(0)] public virtual EpicQuestData[]? dataObject { get; set; }

    /// <summary>The first quest of each group, with the other quests of the group.</summary>
    [JsonIgnore] public Dictionary<EpicQuestData, List<EpicQuestData>> groupQuestDic { get; } = [];

    /// <summary>The groups, ordered by the id of their first quest.</summary>
    [JsonIgnore] public List<KeyValuePair<IGroupQuestData, List<IGroupQuestData>>> sortedGroupQuestPairList { get; } = [];

    [PublicAPI] public EpicQuestData[]? GetDataObject() => dataObject;

    public override void Read(string dataFilePath)
    {
        dataObject = GetDataObjects<EpicQuestData>(dataFilePath + "/GameData/Quest_Epic.json", nameof(EpicQuestData));
        LoaderQuest.MakeGroupQuestDic(dataObject, groupQuestDic, sortedGroupQuestPairList);
    }

    public override void OnConnectComplete() => LoaderQuest.MakeGroupQuestDic(dataObject, groupQuestDic, sortedGroupQuestPairList);

    public Dictionary<string, EpicQuestData> LoadDatasFromJsonForEditor() => LoaderQuest.ReadEditorRows<EpicQuestData>("Quest_Epic.json");
}
