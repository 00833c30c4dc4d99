namespace VYRShareLib;

/// <summary>A material that items of a salvage group can leave when they are broken down.</summary>
[TableRecord]
public class SalvageData
{
    [Index(0)] public virtual int salvageGroup { get; set; }
    [Index(1)] public virtual int getRate { get; set; } // in millionths
    [Index(2), RefersTo("ItemData.itemId")] public virtual int getItemId { get; set; }
    [Index(3)] public virtual int getItemCount { get; set; }
}
