namespace VYRShareLib;

/// <summary>A possible result of mixing costumes.</summary>
[TableRecord]
public class CostumeMixRewardGroupData
{
    [Index(1)] public virtual int mixRewardGroup { get; set; }
    [Index(2)] public virtual int equipClassType { get; set; } // bits of the classes that can wear it, 255 for all
    [Index(3), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; }
    [Index(4)] public virtual int itemCount { get; set; }
    [Index(5)] public virtual int probablility { get; set; } // weight among the results for the same classes
}
