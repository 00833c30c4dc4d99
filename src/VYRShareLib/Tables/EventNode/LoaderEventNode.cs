namespace VYRShareLib;

/// <summary>The steps of scripted events.</summary>
[TableRecord]
public partial class LoaderEventNode : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, EventNodeData>? _eventNodeDataDict { get; set; }

    public override void Read(string dataFilePath) =>
        _eventNodeDataDict = GetDataMap(dataFilePath + "/GameData/EventNodeData.json", nameof(EventNodeData), (EventNodeData row) => row.Id);

    [PublicAPI] public EventNodeData? GetEventNodeData(int id) => _eventNodeDataDict?.GetValueOrDefault(id);

    /// <summary>Returns a step and all that follow it. Stops where the chain returns to an earlier step.</summary>
    [PublicAPI]
    public EventNodeData[] GetEventNodeDataList(int id)
    {
        var chain = new List<EventNodeData>();
        while (id != 0 && GetEventNodeData(id) is { } node && !chain.Contains(node))
        {
            chain.Add(node);
            id = node.linkEvent;
        }
        return [.. chain];
    }
}
