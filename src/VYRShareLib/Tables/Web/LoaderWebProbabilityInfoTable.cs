namespace VYRShareLib;

/// <summary>The web pages that publish probabilities.</summary>
[TableRecord]
public partial class LoaderWebProbabilityInfoTable : BaseLoader
{
    [Index(0)] public virtual Dictionary<short, string?>? _dicProbabilityInfo { get; set; }

    public override void Read(string dataFilePath) =>
        _dicProbabilityInfo = GetDataMap(dataFilePath + "/GameData/WebProbabilityInfoTable.json", "WebProbabilityInfoTable", (WebProbabilityTable row) => row.id)
            .ToDictionary(row => row.Key, row => row.Value.URL);

    /// <summary>Returns the address of a page, or null if the feature has none.</summary>
    public string? GetProbabilityInfoURL(eProbabilityInfoType type) => _dicProbabilityInfo?.GetValueOrDefault((short)type);
}
