namespace VYRShareLib;

/// <summary>Holds the destinations of dungeon elevators.</summary>
[TableRecord]
public partial class LoaderDungeonElevator : BaseLoader
{
    /// <summary>Destinations by elevator, in the order of the file.</summary>
    [Index(0)] public virtual Dictionary<int, List<DungeonInfo>>? dungeonElevator { get; set; } = [];

    [Index(1)] public virtual Dictionary<int, DungeonInfo>? dungeonElevatorId { get; set; } = [];

    /// <summary>Reads the destinations. Skips duplicate destinations of an elevator.</summary>
    public override void Read(string dataFilePath)
    {
        foreach (var row in GetDataObjects<DungeonInfo>(dataFilePath + "/GameData/DungeonElevator.json", "DungeonElevator"))
        {
            if (!dungeonElevator!.TryGetValue(row.npcId, out var destinations))
            {
                destinations = [];
                dungeonElevator.Add(row.npcId, destinations);
            }
            if (destinations.Exists(other => other.id == row.id))
            {
                VYRLog.Error("Error dungeon elevator data id is duplicated!!");
                continue;
            }
            destinations.Add(row);
            dungeonElevatorId!.Add(row.id, row); // throws if another elevator has the same id
        }
    }

    public List<DungeonInfo>? GetDungeonElevatorNPCId(int npcId) => dungeonElevator?.GetValueOrDefault(npcId);
    public DungeonInfo? GetDungeonElevatorByID(int id) => dungeonElevatorId?.GetValueOrDefault(id);
}
