namespace VYRShareLib;

/// <summary>The player's progress in one wish.</summary>
[WireRecord(103)]
public partial class WishEvent
{
    [Wire(1)] public virtual int id { get; set; }
    [Wire(2)] public virtual int rewardCount { get; set; }
    [Wire(3)] public virtual int wishCount { get; set; } // failed tries since the last reward
}
