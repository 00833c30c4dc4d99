/*
 * Groups the reactions by groupId, since a group can have several. They come from JSON through
 * Read, or from a table file through _aiEventSerialized, which OnMultiMapDeserialize turns back
 * into the multi map. Either way, ConnectCommon must run before the enum fields of the rows are
 * used.
 */
namespace VYRShareLib;

/// <summary>Holds the scripted reactions of monsters. Only servers have this table.</summary>
[TableRecord]
public partial class LoaderAIEventGroup : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, List<AIEventGroup>>? _aiEventSerialized { get; set; }

    [JsonIgnore] public MultiMap<AIEventGroup> _aiEventGroupMap { get; private set; } = new();

    public override void Read(string dataFilePath)
    {
        _aiEventGroupMap = new MultiMap<AIEventGroup>();
        foreach (var row in GetDataObjects<AIEventGroup>(dataFilePath + "/GameData/AIEventGroup.json", "AIEventGroup"))
            _aiEventGroupMap.Add(row.groupId, row);
    }

    public override void OnMultiMapSerialize() => _aiEventSerialized = _aiEventGroupMap.GetMapDict();
    public override void OnMultiMapDeserialize() => _aiEventGroupMap = ConvertToMultiMap(_aiEventSerialized);

    public override void ConnectCommon()
    {
        foreach (var row in _aiEventGroupMap.Values.SelectMany(rows => rows))
        {
            // The enum fields have no Index and are not in JSON, so they are set here from the
            // names after each load.
            row.conditionType = Parse<AIConditionType>(row.conditionTypeStr);
            row.addConditionType = Parse<AIConditionType>(row.addConditionTypeStr);
            row.excutionType = Parse<AIExcutionType>(row.excutionTypeStr);
        }
    }

    /// <summary>
    /// Null or empty gives the member with value 0, which is None in both enums. Enum.Parse throws
    /// on an unknown name.
    /// </summary>
    static T Parse<T>(string? name) where T : struct, Enum => string.IsNullOrEmpty(name) ? default : Enum.Parse<T>(name);

    /// <summary>
    /// Null for an unknown group. Using the indexer alone would add an empty one.
    /// </summary>
    public List<AIEventGroup>? GetAIEventGroupList(int groupId) => _aiEventGroupMap.ContainsKey(groupId) ? _aiEventGroupMap[groupId] : null;
}
