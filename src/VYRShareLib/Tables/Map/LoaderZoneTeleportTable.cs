/*
 * Read keys the destinations by Id; they can then be fetched singly by that Id or as a group by
 * the npcId of their elevator.
 */
namespace VYRShareLib;

/// <summary>The destinations of the siege elevators.</summary>
[TableRecord]
public partial class LoaderZoneTeleportTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, ZoneTeleportTable>? _zoneTeleportTableDict { get; set; }

    public override void Read(string dataFilePath) =>
        _zoneTeleportTableDict = GetDataMap(dataFilePath + "/GameData/ZoneTeleportTable.json", nameof(ZoneTeleportTable), (ZoneTeleportTable row) => row.Id);

    public ZoneTeleportTable? GetZoneTeleportTable(int Id) => _zoneTeleportTableDict?.GetValueOrDefault(Id);
    /// <summary>
    /// Scans the whole table and builds a new list, empty when nothing matches or the table is
    /// null.
    /// </summary>
    public List<ZoneTeleportTable> GetLstDataFromNPCId(int npcId) => [.. (_zoneTeleportTableDict ?? []).Values.Where(row => row.npcId == npcId)];
}
