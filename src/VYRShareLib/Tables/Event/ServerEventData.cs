namespace VYRShareLib;

/// <summary>An event that the servers start by the calendar.</summary>
[TableRecord]
public partial class ServerEventData : EventData
{
    [Index(100)] public virtual int notifyEventDataKey { get; set; }
}
