namespace VYRShareLib;

/// <summary>What items leave when they are broken down.</summary>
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

    /// <summary>Null for a group without rows.</summary>
    public List<SalvageData>? GetSalvage(int salvageGroupId) => _salvageTableDict?.GetValueOrDefault(salvageGroupId);
}
