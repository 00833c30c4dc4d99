/*
 * Keeps the rows of SpawnTable.json in one dictionary keyed by spawnId, which Read fills and Check
 * and both lookups use. While the dictionary is null, the lookups give null or an empty list and
 * Check reports nothing. Check looks characters up through DataManager, so their stats must be
 * loaded before it runs.
 */
namespace VYRShareLib;

/// <summary>The monsters of spawners with more than one kind.</summary>
[TableRecord]
public partial class LoaderSpawnTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, SpawnMethodTable>? _mobSpawnTableDict { get; set; }

    public override void Read(string dataFilePath) =>
        _mobSpawnTableDict = GetDataMap(dataFilePath + "/GameData/SpawnTable.json", "SpawnTable", (SpawnMethodTable row) => row.spawnId);

    public override void Check()
    {
        foreach (var row in _mobSpawnTableDict?.Values ?? Enumerable.Empty<SpawnMethodTable>())
        {
            foreach (var monster in row.monsterList ?? [])
            {
                // An id of 0 passes without a lookup: of 0 and 101, only 101 must exist.
                if (monster != 0 && DataManager.Instance.GetCharacterStatData(monster) == null)
                    AddErrorMessage("SpawnTable.json", $"id ({row.spawnId})  mobSpawnTable.spawnID: {monster}");
            }
        }
    }

    public SpawnMethodTable? GetSpawnTable(int spawnId) => _mobSpawnTableDict?.GetValueOrDefault(spawnId);

    /// <summary>Returns all tables that spawn the character.</summary>
    [PublicAPI] public List<SpawnMethodTable> GetSpawnTables(int characterId) => [.. (_mobSpawnTableDict ?? []).Values.Where(row => row.monsterList?.Contains(characterId) ?? false)];
}
