/*
 * Keeps the event monsters of each zone in a MultiMap, with a set of the ids that they summon for
 * quick lookup. Read fills both from JSON and OnMultiMapDeserialize from the serialized
 * dictionary, in both cases through SetRows. The indexed property only carries the rows to and
 * from the serialized form: OnMultiMapSerialize fills it and OnMultiMapDeserialize empties it.
 * Check reports rows whose monster or zone does not exist.
 */
namespace VYRShareLib;

/// <summary>The monsters that take part in events, by zone. Only servers have them.</summary>
[TableRecord]
public partial class LoaderEventMonster : BaseLoader
{
    const string FileName = "EventMonsterData.json";

    readonly HashSet<int> _summonMonsterIds = [];
    MultiMap<EventMonsterData> _eventMonsterDataMap = new();

    [Index(0)] public virtual Dictionary<int, List<EventMonsterData>>? _eventMonsterSerialized { get; set; }

    /// <summary>Reads the file's only table, whatever its name.</summary>
    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/" + FileName;
        using var document = TableJson.Parse(ReadDataFromFile(file) ?? "");
        // First throws if the file has no member.
        var table = TableJson.ReadMembers(document.RootElement).First().Name;
        SetRows(GetDataGroups(file, table, (EventMonsterData row) => row.zoneId));
    }

    void SetRows(Dictionary<int, List<EventMonsterData>>? rows)
    {
        _eventMonsterDataMap = ConvertToMultiMap(rows);
        // The set is kept from load to load, so the ids of the former rows have to go first.
        _summonMonsterIds.Clear();
        _summonMonsterIds.UnionWith(_eventMonsterDataMap.Values.SelectMany(zone => zone).Select(row => row.summonMonsterId));
    }

    public override void OnMultiMapSerialize()
    {
        base.OnMultiMapSerialize();
        _eventMonsterSerialized = _eventMonsterDataMap.GetMapDict();
    }

    public override void OnMultiMapDeserialize()
    {
        base.OnMultiMapDeserialize();
        // Has to come before the property is cleared, since the rows are taken from it.
        SetRows(_eventMonsterSerialized);
        _eventMonsterSerialized = null;
    }

    public override void Check()
    {
        base.Check();
        foreach (var (zoneId, rows) in _eventMonsterDataMap.GetMapDict())
        {
            foreach (var row in rows)
            {
                if (GetCharacterStatData_inner(row.monsterId) == null)
                    AddErrorMessage(FileName, $"id {zoneId}: monsterId is not exist :{row.monsterId}");
                if (GetZoneSettingData_inner(row.zoneId) == null)
                    AddErrorMessage(FileName, $"id {zoneId}: zoneId is not exist :{row.zoneId}");
            }
        }
    }

    public IEnumerable<EventMonsterData> GetEventMonsterData(int zoneId) => _eventMonsterDataMap[zoneId];
    [PublicAPI] public bool HasSummonMonsterId(int id) => _summonMonsterIds.Contains(id);
}
