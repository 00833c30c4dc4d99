namespace VYRShareLib;

/// <summary>The events that run beside the game.</summary>
[TableRecord]
public partial class LoaderWebEvent : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, WebEventData> _webEventDataDic { get; set; }

    public override void Read(string dataFilePath) =>
        _webEventDataDic = GetDataMap(dataFilePath + "/GameData/WebEventData.json", nameof(WebEventData), (WebEventData row) => row.Id);

    public IEnumerable<WebEventData> GetWebEventDatas() => _webEventDataDic.Values;

    public List<WebEventData> GetWebEventDatas(eEventType eventType) => [.. _webEventDataDic.Values.Where(row => row.eventType == (int)eventType)];

    public WebEventData? GetWebEventData(eEventType eventType, int index) =>
        _webEventDataDic.Values.FirstOrDefault(row => row.eventType == (int)eventType && row.index == index);
}
