/*
 * Lists what a zone's scene contains and keeps the number of entries in all three lists.
 */
namespace VYRShareLib;

/// <summary>Ids of the monsters, spawn tables and towers in a zone's scene.</summary>
[TableRecord]
public class ZonePreloadData
{
    [Index(0)] public virtual string? sceneName { get; set; }
    [Index(2)] public virtual List<int>? monsterStatList { get; set; }
    [Index(3)] public virtual List<int>? spawnerTableList { get; set; }
    [Index(4)] public virtual List<int>? towerTableList { get; set; }
    /// <summary>
    /// Stored, not computed on reading, so after a change to a list it stays old until
    /// UpdateTotalCount runs.
    /// </summary>
    [Index(5)] public virtual int totalCount { get; set; }

    [PublicAPI] public virtual void SetSceneName(string? name) => sceneName = name;

    [PublicAPI]
    public void Init(List<int>? monsterStats, List<int>? spawnerTables, List<int>? towerTables)
    {
        monsterStatList = monsterStats;
        spawnerTableList = spawnerTables;
        towerTableList = towerTables;
        UpdateTotalCount();
    }

    /// <summary>
    /// A null list counts as 0: lists of 3 and 2 ids and a null one give 5.
    /// </summary>
    public void UpdateTotalCount() => totalCount = (monsterStatList?.Count ?? 0) + (spawnerTableList?.Count ?? 0) + (towerTableList?.Count ?? 0);
}
