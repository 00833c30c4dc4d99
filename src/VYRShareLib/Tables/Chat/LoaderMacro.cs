/*
 * Loads the MacroList rows into a map by id and serves them as a group of one type or singly.
 */
namespace VYRShareLib;

/// <summary>Holds the shortcuts of the chat.</summary>
[TableRecord]
public partial class LoaderMacro : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, MacroData>? _macroDataDict { get; set; }

    public override void Read(string dataFilePath) =>
        _macroDataDict = GetDataMap(dataFilePath + "/GameData/MacroData.json", "MacroList", (MacroData row) => row.id);

    /// <summary>
    /// Scans the whole map and builds a new array at each call. The array is empty if no row has
    /// the type, and null while the map is.
    /// </summary>
    public MacroData[]? GetMacroData(eShorcutType type) => _macroDataDict?.Values.Where(row => row.type == type).ToArray();

    [PublicAPI]
    public MacroData? GetMacroData(int id)
    {
        var row = _macroDataDict?.GetValueOrDefault(id);
        // An unknown id is only logged, and the caller receives null.
        if (row == null)
            VYRLog.Debug($"GetMacroData : not found data{id}");
        return row;
    }
}
