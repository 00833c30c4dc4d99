namespace VYRShareLib;

/// <summary>The notice that players see when an event begins.</summary>
[TableRecord]
public partial class NotifyEventData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1), TextKey] public virtual string? localTextKey { get; set; }
    [Index(2)] public virtual int notifyKind { get; set; } // 0 a title, 1 a short message
    [Index(3)] public virtual int durationTime { get; set; } // seconds
    [Index(4)] public virtual int delayTime { get; set; } // seconds after the loading screen
}
