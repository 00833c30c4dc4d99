namespace VYRShareLib;

/// <summary>Whether characters may move to a group of servers, and how many.</summary>
[TableRecord]
public class MigrationTable
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int serverGroupId { get; set; }
    [Index(2)] public virtual int maxCount { get; set; }
    [Index(3)] public virtual byte isEnable { get; set; } // 0 is closed
}
