namespace VYRShareLib;

/// <summary>The steps of the web events.</summary>
[TableRecord]
public partial class LoaderWebEvent : BaseLoader
{
    const string FileName = "WebEventData.json";

    [Index(0)] public virtual Dictionary<int, WebEventData>? _webEventDataDic { get; set; }

    public override void Read(string dataFilePath)
    {
        VYRLog.Debug("Read WebEvent.json");
        var file = dataFilePath + "/GameData/" + FileName;
        // Throws if the file is missing or not JSON. For a mistake in a row, ReadWebEventData only logs an error, and the table stays empty.
        TableJson.Parse(ReadDataFromFile(file) ?? "").Dispose();
        ReadWebEventData(file);
    }

    void ReadWebEventData(string file)
    {
        _webEventDataDic = [];
        try
        {
            _webEventDataDic = GetDataMap(file, nameof(WebEventData), (WebEventData row) => row.Id);
        }
        catch (TableSourceException e)
        {
            VYRLog.Error(e.ToString());
            AddErrorMessage(FileName, e.Message);
        }
    }

    public override void Check()
    {
        base.Check();
        var tables = DataManager.Instance;
        foreach (var row in GetWebEventDatas())
        {
            // GetReward returns a single null for a group that does not exist.
            if (row.rewardGroupID != 0 && tables.loaderReward.GetReward(row.rewardGroupID, eCharacterClassType.None).Contains(null))
                AddErrorMessage(FileName, $"id ({row.Id}) :rewardGroupID ({row.rewardGroupID}) is invalid");
            if (row.exchangeItemID != 0 && tables.loaderItem.GetItemData(row.exchangeItemID) == null)
                AddErrorMessage(FileName, $"id ({row.Id}) :exchangeItemID ({row.exchangeItemID}) is invalid");
        }
    }

    public IEnumerable<WebEventData> GetWebEventDatas() => _webEventDataDic?.Values ?? Enumerable.Empty<WebEventData>();

    public List<WebEventData> GetWebEventDatas(eEventType eventType) => [.. GetWebEventDatas().Where(row => row.eventType == (int)eventType)];

    public WebEventData? GetWebEventData(eEventType eventType, int index)
    {
        foreach (var row in (_webEventDataDic ?? []).Values)
        {
            if (row.eventType == (int)eventType && row.index == index)
                return row;
        }
        return null;
    }
}
