namespace VYRShareLib;

/// <summary>The events of the world.</summary>
[TableRecord]
public partial class LoaderEvent : BaseLoader
{
    [Index(0)] public virtual List<ServerEventData> _serverEventList { get; set; }

    public override void Read(string dataFilePath) =>
        _serverEventList = [.. GetDataObjects<ServerEventData>(dataFilePath + "/GameData/ServerEvent.json", nameof(ServerEventData))];

    /// <summary>The first event of a kind; none when the world has no such event.</summary>
    public ServerEventData? GetSvrEvent(eEventType eventType) => _serverEventList.Find(row => row.eventType == eventType);

    public ServerEventData? GetSvrEvent(int eventId) => _serverEventList.Find(row => row.Id == eventId);
}
