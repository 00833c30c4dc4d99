namespace VYRShareLib;

/// <summary>The daily reward of guild members, by the number of members who attended on the day before.</summary>
[TableRecord]
public partial class GuildDailyAttendData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual int attendCount { get; set; }
    [Index(2), RefersTo("ItemData.itemId")] public virtual int rewardItemId1 { get; set; } // 0 for none
    [Index(3)] public virtual int rewardItemCount1 { get; set; }
    [Index(4), RefersTo("ItemData.itemId")] public virtual int rewardItemId2 { get; set; } // 0 for none
    [Index(5)] public virtual int rewardItemCount2 { get; set; }

    public List<ItemIdCountPair> Rewards() =>
        new List<ItemIdCountPair> { new(rewardItemId1, rewardItemCount1), new(rewardItemId2, rewardItemCount2) }.FindAll(reward => reward.itemId > 0);
}
