namespace VYRShareLib;

/// <summary>What all kinds of events have in common.</summary>
[TableRecord]
public partial class EventData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int zoneId { get; set; }
    [Index(2)] public virtual eEventType eventType { get; set; }
}
