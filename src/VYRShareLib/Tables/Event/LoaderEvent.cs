/*
 * Loads the event tables from three JSON files and answers lookups on them. Read fills the
 * collections, and ConnectCommon then calls SetDateTime on each scheduled event, so it needs the
 * rows to be loaded. Scheduled events and zone events stay in lists that are scanned, while
 * notices, character events and layer events are found by id in dictionaries. The lookups treat a
 * table that is still null as empty, and answer with null, 0, false, a default date or an empty
 * result.
 */
namespace VYRShareLib;

/// <summary>The scheduled events with their notices, and the events of zones, characters and field layers.</summary>
[TableRecord]
public partial class LoaderEvent : BaseLoader
{
    public const string ActorEventDataJsonFileNameWithExtension = "ActorEventData.json";

    /// <summary>
    /// The order counts: both GetSvrEvent overloads return the first match, so moving rows can
    /// change which event a type yields, and with it the start times computed for that type.
    /// </summary>
    [Index(0)] public virtual List<ServerEventData>? _serverEventList { get; set; }
    [Index(1)] public virtual List<ActorZoneEventData>? _actorZoneEventList { get; set; }
    [Index(2)] public virtual Dictionary<int, ActorEventData>? _actorEventDict { get; set; }
    [Index(3)] public virtual Dictionary<int, NotifyEventData>? _notifyEventDataDic { get; set; }
    [Index(4)] public virtual Dictionary<int, FieldLayerEventData>? _fieldLayerEventDataDict { get; set; }
    [Index(5)] public virtual List<SvrEventDefaultRewardData>? _svrEventDefaultRewardDataList { get; set; }

    public override void Read(string dataFilePath)
    {
        VYRLog.Debug("Read ServerEvent.json");
        string server = dataFilePath + "/GameData/ServerEvent.json", actor = dataFilePath + "/GameData/ActorEvent.json";
        var actorData = dataFilePath + "/GameData/" + ActorEventDataJsonFileNameWithExtension;
        // Each table is assigned as soon as it is read. If a later one throws, the earlier ones
        // are already replaced and the rest keep their former values.
        _serverEventList = [.. GetDataObjects<ServerEventData>(server, nameof(ServerEventData))];
        _notifyEventDataDic = GetDataMap(server, nameof(NotifyEventData), (NotifyEventData row) => row.Id);
        _svrEventDefaultRewardDataList = [.. GetDataObjects<SvrEventDefaultRewardData>(server, nameof(SvrEventDefaultRewardData))];
        _actorZoneEventList = [.. GetDataObjects<ActorZoneEventData>(actor, nameof(ActorZoneEventData))];
        // This file is read as a single table, hence WholeFile; the other tables are picked by
        // name from a file that they share.
        _actorEventDict = GetDataMap(actorData, WholeFile, (ActorEventData row) => row.Id);
        _fieldLayerEventDataDict = GetDataMap(actor, nameof(FieldLayerEventData), (FieldLayerEventData row) => row.Id);
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        // Runs zero times if no server events are loaded, because the getter turns null into an
        // empty list.
        foreach (var row in GetSvrEventDataList())
            row.SetDateTime();
    }

    /// <summary>
    /// Hands out the loaded list itself, so a caller's changes reach later lookups. While the table
    /// is null, each call makes a new empty list, and rows added to that are not kept.
    /// </summary>
    public List<ServerEventData> GetSvrEventDataList() => _serverEventList ?? [];
    public List<SvrEventDefaultRewardData> GetSvrEventDefaultRewardDataList() => _svrEventDefaultRewardDataList ?? [];

    /// <summary>Returns the first event of a type, or null.</summary>
    public ServerEventData? GetSvrEvent(eEventType eventType)
    {
        foreach (var row in GetSvrEventDataList())
        {
            if (row.eventType == eventType)
                return row;
        }
        return null;
    }

    /// <summary>
    /// Compares the ids one by one, so the cost of a lookup grows with the number of events.
    /// </summary>
    public ServerEventData? GetSvrEvent(int eventId)
    {
        foreach (var row in GetSvrEventDataList())
        {
            if (row.Id == eventId)
                return row;
        }
        return null;
    }

    /// <summary>
    /// Returns 0 if no event has the type.
    /// </summary>
    [PublicAPI] public int GetSvrEventId(eEventType eventType) => GetSvrEvent(eventType)?.Id ?? 0;
    /// <summary>
    /// An unknown id counts as no buff event.
    /// </summary>
    [PublicAPI] public bool IsZoneBuffEvent(int serverEventId) => GetSvrEvent(serverEventId)?.IsZoneBuffEvent() ?? false;
    [PublicAPI] public bool IsGlobalZoneEvent(int serverEventId) => GetSvrEvent(serverEventId)?.IsGlobalEvent() ?? false;

    /// <summary>
    /// One shared spawner is enough: an event with spawners 3 and 7 matches a request for 7 and 9,
    /// but not one for 9 alone. An empty request matches nothing.
    /// </summary>
    [PublicAPI]
    public List<ServerEventData> GetServerEventDatasHasParentsSpawnerIds(List<int> parentsSpawnerIds) =>
        GetSvrEventDataList().FindAll(row => row.parentsSpawnerId?.Any(parentsSpawnerIds.Contains) ?? false);

    /// <summary>
    /// Null can mean an unknown id or a table that is not loaded; the caller cannot tell which.
    /// </summary>
    public NotifyEventData? GetNotifyEventData(int id) => _notifyEventDataDic?.GetValueOrDefault(id);
    public ActorEventData? GetActorEventData(int eventId) => _actorEventDict?.GetValueOrDefault(eventId);
    public FieldLayerEventData? GetLayerEventData(int eventId) => _fieldLayerEventDataDict?.GetValueOrDefault(eventId);

    /// <summary>Returns the zone's events, and those without a zone, which apply everywhere.</summary>
    [PublicAPI] public IEnumerable<ActorZoneEventData> GetActorZoneEventData(int zoneId) => (_actorZoneEventList ?? []).Where(row => row.zoneId == 0 || row.zoneId == zoneId);

    /// <summary>Returns the latest start of the first event of a type, or the default date if there is none.</summary>
    public DateTime GetLastServerEventTime(eEventType eventType, DateTime now) => GetSvrEvent(eventType)?.GetLastServerEventStartTime(now) ?? default;

    /// <summary>Returns the next start of the first event of a type, or the default date if there is none.</summary>
    public DateTime GetNextServerEventTime(eEventType eventType, DateTime now) => GetSvrEvent(eventType)?.GetNextServerEventStartTime(now) ?? default;
}
