/*
 * Holds the rows that LoaderQuest merges into its dictionary, and that FindRepeatQuestIDsByCharID
 * searches directly for the repeatable quests of an NPC. Linking writes step and defaultId into
 * these same objects.
 */
namespace VYRShareLib;

/// <summary>The wanted quests and the guides to them.</summary>
[TableRecord]
public partial class LoaderQuest_Zone : BaseLoader, IEditorLoader<ZoneQuestData>
{
    [Index(0)] public virtual ZoneQuestData[]? zoneDataObject { get; set; }

    [PublicAPI] public ZoneQuestData[]? GetZoneDataObject() => zoneDataObject;

    public override void Read(string dataFilePath) =>
        zoneDataObject = GetDataObjects<ZoneQuestData>(dataFilePath + "/GameData/Quest_Zone.json", nameof(ZoneQuestData));

    public Dictionary<string, ZoneQuestData> LoadDatasFromJsonForEditor() => LoaderQuest.ReadEditorRows<ZoneQuestData>("Quest_Zone.json");
}
