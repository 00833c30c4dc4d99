namespace VYRShareLib;

/// <summary>The quests that begin with a dungeon, a siege or a battle of unions.</summary>
[TableRecord]
public partial class LoaderQuest_Instance : BaseLoader, IEditorLoader<InstanceQuestData>
{
    [Index(0)] public virtual InstanceQuestData[]? dataObject { get; set; }

    [PublicAPI] public InstanceQuestData[]? GetDataObject() => dataObject;

    public override void Read(string dataFilePath) =>
        dataObject = GetDataObjects<InstanceQuestData>(dataFilePath + "/GameData/Quest_Instance.json", nameof(InstanceQuestData));

    public Dictionary<string, InstanceQuestData> LoadDatasFromJsonForEditor() => LoaderQuest.ReadEditorRows<InstanceQuestData>("Quest_Instance.json");
}
