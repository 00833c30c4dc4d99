/*
 * Loads groups of spawners from a CSV file and finds them by group id or by the spawners they
 * contain.
 */
namespace VYRShareLib;

/// <summary>Groups of spawners.</summary>
[TableRecord]
public partial class LoaderParentsSpawner : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, ParentsSpawnerTable>? _parentsSpawnerDict { get; set; } = [];

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/ParentsSpawnerTable.csv";
        // With no text the method returns early: the dictionary keeps its content and no error is
        // added here.
        if (ReadDataFromFile(file) is not { Length: > 0 } text)
            return;
        if (GetCsvRows<ParentsSpawnerTable>(file, text) is { } rows)
            _parentsSpawnerDict = rows.ToDictionary(row => row.parentsSpawnerId);
        else
            AddErrorMessage("ParentsSpawnerTable", file + " 오류"); // says that the file has an error
    }

    [PublicAPI] public ParentsSpawnerTable? GetParentsSpawnerTable(int parentsSpawnerId) => _parentsSpawnerDict?.GetValueOrDefault(parentsSpawnerId);

    /// <summary>
    /// One shared id is enough: a group with spawners 3 and 4 matches the ids 4 and 9. Groups
    /// without a list never match.
    /// </summary>
    [PublicAPI]
    public List<ParentsSpawnerTable> GetParentsSpawnerTablesHasSomeSpawner(List<int> spawnerIds) =>
        [.. (_parentsSpawnerDict ?? []).Values.Where(row => row.spawnerList?.Any(spawnerIds.Contains) ?? false)];
}
