/*
 * Keeps one spawn row for each groupId, the number by which EventMonsterData rows refer to it, and
 * looks up the whole row or just its rate.
 */
namespace VYRShareLib;

/// <summary>How often monsters are summoned during events. Only servers have this table.</summary>
[TableRecord]
public partial class LoaderEventMonsterSpawn : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, EventMonsterSpawnData>? _eventMonsterSpawnDataDict { get; set; }

    public override void Read(string dataFilePath) =>
        _eventMonsterSpawnDataDict = GetDataMap(dataFilePath + "/GameData/EventMonsterSpawnData.json", nameof(EventMonsterSpawnData), (EventMonsterSpawnData row) => row.groupId);

    public EventMonsterSpawnData? GetEventMonsterSpawnData(int groupId) => _eventMonsterSpawnDataDict?.GetValueOrDefault(groupId);
    /// <summary>
    /// A group without a row gives 0, which callers can't tell from a row whose rate is 0.
    /// </summary>
    [PublicAPI] public int GetEventMonsterSpawnRate(int groupId) => GetEventMonsterSpawnData(groupId)?.spawnRate ?? 0;
}
