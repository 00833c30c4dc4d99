namespace VYRShareLib;

/// <summary>A wish: its cost and its possible results.</summary>
[TableRecord]
public class WishData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int order { get; set; }
    [Index(2)] public virtual int rewardCount { get; set; } // how often the reward can be taken, 0 without limit
    [Index(3)] public virtual int wishCount { get; set; } // wishes that the reward needs
    [Index(4), RefersTo("ItemData.itemId")] public virtual int successItemId { get; set; }
    [Index(5)] public virtual int successItemValue { get; set; }
    [Index(6), RefersTo("ItemData.itemId")] public virtual int failItemId { get; set; }
    [Index(7)] public virtual int failItemValue { get; set; }
    [Index(8), RefersTo("ItemData.itemId")] public virtual int[]? recipeId { get; set; } // the items that one wish costs
    [Index(9)] public virtual int[]? recipeValue { get; set; } // the number of each item
    [Index(10)] public virtual int successRate { get; set; }
    [Index(11)] public virtual int listShow { get; set; }
}
