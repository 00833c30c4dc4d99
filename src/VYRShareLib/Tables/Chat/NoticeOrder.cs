namespace VYRShareLib;

/// <summary>The queue in which one kind of notice waits for its turn on the screen.</summary>
[TableRecord]
public class NoticeOrder
{
    [Index(0)] public virtual short id { get; set; }
    [Index(1)] public virtual string? name { get; set; }
    [Index(2)] public virtual short order { get; set; } // 1 to 6
}
