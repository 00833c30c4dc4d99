namespace VYRShareLib;

/// <summary>The web pages that explain the game. The address of SDKWebURL is a format string for account data.</summary>
[TableRecord]
public partial class LoaderWebGuideTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, string?>? _dicWebGuide { get; set; }

    public override void Read(string dataFilePath) =>
        _dicWebGuide = GetDataMap(dataFilePath + "/GameData/WebGuideTable.json", "WebGuideTable", (WebGuideTable row) => row.id).ToDictionary(row => row.Key, row => row.Value.URL);

    /// <summary>Returns the address of a page, or null if that part of the game has none.</summary>
    public string? GetGuideURL(eWebGuideType type) => _dicWebGuide?.GetValueOrDefault((short)type);
}
