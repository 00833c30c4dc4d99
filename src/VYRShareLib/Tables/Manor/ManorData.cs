/*
 * Holds the settings of one manor as plain data: the zone it lies in, what a guild needs to take
 * part, where the two teams and the owner spawn, the rewards for either outcome and the taxes.
 * References to other tables are kept as ids, so a reader has to look the rows up itself.
 */
namespace VYRShareLib;

/// <summary>A manor that guilds fight for.</summary>
[TableRecord]
public partial class ManorData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(2)] public virtual string? img { get; set; }
    [Index(3)] public virtual string? title { get; set; }
    [Index(4)] public virtual int guildLevel { get; set; } // needed to fight for the manor
    [Index(5), RefersTo("ItemData.itemId")] public virtual int itemId { get; set; } // the goods to deliver
    [Index(6)] public virtual short blueTeamSpawnerId { get; set; }
    [Index(7)] public virtual short redTeamSpawnerId { get; set; }
    [Index(8)] public virtual short ownerSpawnerId { get; set; }
    [Index(9), RefersTo("RewardData.rewardGroupId")] public virtual int winRewardGroupId { get; set; }
    [Index(10), RefersTo("RewardData.rewardGroupId")] public virtual int loseRewardGroupId { get; set; }
    [Index(11)] public virtual int defaultTaxRate { get; set; }
    [Index(12)] public virtual int systemTax { get; set; }
    /// <summary>
    /// May be null, unlike the three single spawner ids, which are 0 when unset.
    /// </summary>
    [Index(13)] public virtual int[]? parentsSpawnerId { get; set; }
    [Index(14)] public virtual byte isEnable { get; set; } // 0 is closed
}
