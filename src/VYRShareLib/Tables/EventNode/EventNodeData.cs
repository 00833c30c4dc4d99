namespace VYRShareLib;

/// <summary>A step of a scripted event.</summary>
[TableRecord]
public partial class EventNodeData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual string? eventName { get; set; }
    [Index(2)] public virtual int startDelay { get; set; }
    [Index(3)] public virtual int triggerType { get; set; }
    [Index(4)] public virtual int triggerData { get; set; }
    [Index(5)] public virtual eEvnetCallType callType { get; set; }
    [Index(6)] public virtual string? eventData { get; set; }
    [Index(7)] public virtual int linkEvent { get; set; } // the next step; 0 for the last
}
