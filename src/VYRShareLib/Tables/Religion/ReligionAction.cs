namespace VYRShareLib;

/// <summary>A revelation: a task that a religion gives to a believer.</summary>
[TableRecord]
public partial class ReligionAction
{
    [Index(0)] public virtual int revelationId { get; set; }
    [Index(1), TextKey] public virtual string? revelationName { get; set; }
    [Index(2)] public virtual int revelationPb { get; set; } // probability
    [Index(3)] public virtual short religionType { get; set; }
    [Index(4), RefersTo("QuestData.questId")] public virtual int[]? questId { get; set; }
    [Index(5), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
}
