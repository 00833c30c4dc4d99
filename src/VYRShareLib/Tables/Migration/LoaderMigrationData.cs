/*
 * Read takes two sections from one file: the rows of the server groups, and a single settings
 * object that applies to all of them.
 */
namespace VYRShareLib;

/// <summary>The server groups that accept characters from others. Only servers have this table.</summary>
[TableRecord]
public partial class LoaderMigrationData : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, MigrationTable>? _migrationTableDict { get; set; }
    [Index(1)] public virtual MigrationConfigConstant? configConstant { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/migrationData.json";
        // Keyed by serverGroupId and not by the row's own id, so GetMigrationData has to be given
        // a group.
        _migrationTableDict = GetDataMap(file, "MigrationData", (MigrationTable row) => row.serverGroupId);
        configConstant = GetDataObject<MigrationConfigConstant>(file, "MigrationConfigConstant");
    }

    /// <summary>
    /// Hands out the stored dictionary itself, so changes made to it show in later lookups.
    /// </summary>
    [PublicAPI] public Dictionary<int, MigrationTable>? GetMigrationDataDic() => _migrationTableDict;

    public MigrationTable? GetMigrationData(int serverGroupId) => _migrationTableDict?.GetValueOrDefault(serverGroupId);
}
