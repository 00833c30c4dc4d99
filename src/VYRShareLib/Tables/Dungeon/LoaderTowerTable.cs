/*
 * Loads the tower's floors into a dictionary by spawnFloor and looks them up there, with null for
 * an unknown floor.
 */
namespace VYRShareLib;

/// <summary>Holds the floors of the tower.</summary>
[TableRecord]
public partial class LoaderTowerTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, TowerTable>? _towerTableDict { get; set; }

    public override void Read(string dataFilePath) =>
        _towerTableDict = GetDataMap(dataFilePath + "/GameData/TowerTable.json", nameof(TowerTable), (TowerTable row) => row.spawnFloor);

    public TowerTable? GetTowerTable(short floor) => _towerTableDict?.GetValueOrDefault(floor);
    /// <summary>
    /// Counts the rows; this equals the top floor if floors run from 1 without gaps.
    /// </summary>
    public int GetMaxTowerTable() => _towerTableDict?.Count ?? 0;
}
