namespace VYRShareLib;

/// <summary>Holds the materials that items leave when they are broken down.</summary>
[TableRecord]
public partial class LoaderSalvage : BaseLoader
{
    const string FileName = "SalvageData.json";

    [Index(0)] public virtual Dictionary<int, List<SalvageData>>? _salvageTableDict { get; set; }

    public override void Read(string dataFilePath) =>
        _salvageTableDict = GetDataGroups($"{dataFilePath}/GameData/{FileName}", "SalvageData", (SalvageData row) => row.salvageGroup);

    public override void Check()
    {
        base.Check();
        foreach (var row in _salvageTableDict?.Values.SelectMany(rows => rows) ?? [])
        {
            if (GetItemData_inner(row.getItemId) == null)
                AddErrorMessage(FileName, $"groupId({row.salvageGroup}) : has invalid itemId{row.getItemId}");
        }
    }

    /// <summary>Returns the materials of a salvage group. Null if it has none.</summary>
    public List<SalvageData>? GetSalvage(int salvageGroupId) => _salvageTableDict?.GetValueOrDefault(salvageGroupId);
}
