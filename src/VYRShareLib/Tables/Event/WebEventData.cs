namespace VYRShareLib;

/// <summary>One step of a web event: its requirement and its reward.</summary>
[TableRecord]
public partial class WebEventData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual int eventType { get; set; } // an eEventType
    [Index(2)] public virtual int index { get; set; } // the step, from 1
    [Index(3)] public virtual int eventValue { get; set; } // the required level or number of items
    [Index(4), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupID { get; set; }
    [Index(5), RefersTo("ItemData.itemId")] public virtual int exchangeItemID { get; set; }
    [Index(6), RefersTo("StatusEffect.id")] public virtual int effectID { get; set; }
    [Index(7)] public virtual int repeatType { get; set; }
    [Index(8), TextKey] public virtual string? eventName { get; set; }
    [Index(9)] public virtual string? postTitle { get; set; }
    [Index(10)] public virtual string? postContent { get; set; }
}
