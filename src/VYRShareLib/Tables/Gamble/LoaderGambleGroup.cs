/*
 * Loads the gambles that are for sale into a dictionary keyed by gambleGroupId. The lookup reads
 * only that dictionary, so an unknown id, or a table that was not loaded, gives null.
 */
namespace VYRShareLib;

/// <summary>The gambles that are for sale.</summary>
[TableRecord]
public partial class LoaderGambleGroup : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, GambleGroupData>? _gambleGroupData { get; set; }

    public override void Read(string dataFilePath) =>
        _gambleGroupData = GetDataMap(dataFilePath + "/GameData/gambleGroup.json", "gambleGroup", (GambleGroupData row) => row.gambleGroupId);

    [PublicAPI] public GambleGroupData? GetGambleGroupData(int gambleGroupId) => _gambleGroupData?.GetValueOrDefault(gambleGroupId);
}
