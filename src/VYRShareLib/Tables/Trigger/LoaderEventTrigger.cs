namespace VYRShareLib;

/// <summary>The areas and talks that quests and scripts refer to. Both share one range of ids.</summary>
[TableRecord]
public partial class LoaderEventTrigger : BaseLoader
{
    const string FileName = "EventTriggerData.json";

    [Index(0)] public virtual Dictionary<int, EventTriggerData>? _eventTriggerDataDict { get; set; }

    public override void Read(string dataFilePath)
    {
        _eventTriggerDataDict = [];
        var file = dataFilePath + "/GameData/" + FileName;
        AddEventTriggerData(GetDataObjects<AreaTriggerData>(file, nameof(AreaTriggerData)));
        AddEventTriggerData(GetDataObjects<NPCTalkTriggerData>(file, nameof(NPCTalkTriggerData)));
    }

    /// <summary>Adds rows. Keeps the first one of each id.</summary>
    public void AddEventTriggerData(EventTriggerData[] rows)
    {
        _eventTriggerDataDict ??= [];
        foreach (var row in rows)
        {
            if (!_eventTriggerDataDict.TryAdd(row.Id, row))
                AddErrorMessage(FileName, $"{row.triggerName}중복키 입니다.{row.Id}"); // says that the key is a duplicate
        }
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        DataToEngineConvert();
    }

    public override void OnConnectComplete()
    {
        base.OnConnectComplete();
        DataToEngineConvert();
    }

    public void DataToEngineConvert()
    {
        foreach (var row in Rows)
            row.EngineConvert(DataManager.Instance);
    }

    /// <summary>Sets the texts of the talks again after the player has changed the language.</summary>
    public void TempConvert()
    {
        foreach (var talk in Rows.OfType<NPCTalkTriggerData>())
            talk.EngineConvert(DataManager.Instance);
    }

    IEnumerable<EventTriggerData> Rows => _eventTriggerDataDict?.Values ?? Enumerable.Empty<EventTriggerData>();

    public EventTriggerData? GetEventTriggerData(int id) => _eventTriggerDataDict?.GetValueOrDefault(id);
    public AreaTriggerData? GetAreaTriggerData(int id) => Find<AreaTriggerData>(id, eTriggerType.Area);
    public NPCTalkTriggerData? GetNPCTalkTriggerData(int id) => Find<NPCTalkTriggerData>(id, eTriggerType.NPCTalk);

    T? Find<T>(int id, eTriggerType type) where T : EventTriggerData
    {
        if (GetEventTriggerData(id) is T row && row.GetEventType() == type)
            return row;
        // The message is the same for all types.
        VYRLog.Debug($"GetAreaTriggerData : not found data{id}");
        return null;
    }

    /// <summary>Returns the talk that begins with a speech, with each speech set back to its first page. Stops where the talk returns to an earlier speech.</summary>
    public NPCTalkTriggerData[] GetNPCTalkTriggerDatas(int id)
    {
        var talk = new List<NPCTalkTriggerData>();
        var speech = GetNPCTalkTriggerData(id);
        while (speech != null && !talk.Contains(speech))
        {
            speech.messagePageCounter = 0;
            talk.Add(speech);
            speech = GetNPCTalkTriggerData(speech.addMessage); // id of the next speech
        }
        return [.. talk];
    }
}
