namespace VYRShareLib;

/// <summary>Queue in which notices of one kind wait to be shown.</summary>
[TableRecord]
public class NoticeOrder
{
    [Index(0)] public virtual short id { get; set; }
    [Index(1)] public virtual string? name { get; set; }
    [Index(2)] public virtual short order { get; set; } // 1 to 6
}
