namespace VYRShareLib;

/// <summary>The web pages that explain the game. The address of SDKWebURL is a text to be filled with account data.</summary>
[TableRecord]
public partial class LoaderWebGuideTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, string?>? _dicWebGuide { get; set; }

    public override void Read(string dataFilePath) =>
        _dicWebGuide = GetDataMap(dataFilePath + "/GameData/WebGuideTable.json", "WebGuideTable", (WebGuideTable row) => row.id).ToDictionary(row => row.Key, row => row.Value.URL);

    /// <summary>None when the part of the game has no page.</summary>
    public string? GetGuideURL(eWebGuideType type) => _dicWebGuide?.GetValueOrDefault((short)type);
}
