namespace VYRShareLib;

/// <summary>A gamble that is for sale.</summary>
[TableRecord]
public class GambleGroupData
{
    [Index(0)] public virtual int gambleGroupId { get; set; }
    [Index(1), TextKey] public virtual string? gambleGroupName { get; set; }
    [Index(2)] public virtual int cashCost { get; set; } // of one gamble
    [Index(3)] public virtual string? gambleGroupIcon { get; set; }
    [Index(4), TextKey] public virtual string? gambleGroupDescription { get; set; }
}
