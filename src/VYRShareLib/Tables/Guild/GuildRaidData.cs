/*
 * Describes one guild raid: its zone and monster, the item cost of opening it, and its rewards.
 * LoaderGuild stores the rows by id but also searches them by raidZoneID and monsterID. Such a
 * search returns a single row, so raids that share a zone or monster can't be told apart by it.
 */
namespace VYRShareLib;

/// <summary>A raid that guilds can open.</summary>
[TableRecord]
public partial class GuildRaidData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("ZoneSettingData.zoneId")] public virtual int raidZoneID { get; set; }
    /// <summary>
    /// GuildLevelData.raidZondId also ties a guild level to a raid zone, so keep both tables in
    /// step when changing this.
    /// </summary>
    [Index(2)] public virtual int guildLevel { get; set; }
    [Index(3), RefersTo("BaseData.characterId")] public virtual int monsterID { get; set; }
    [Index(4)] public virtual int monsterLevel { get; set; }
    [Index(5), RefersTo("ItemData.itemId")] public virtual int[]? rewardItemIDs { get; set; }
    [Index(6)] public virtual int[]? rewardItemCounts { get; set; }
    [Index(7)] public virtual string? raidInfoDescTextKey { get; set; }
    [Index(8), RefersTo("ItemData.itemId")] public virtual int materialItemID { get; set; } // needed to open the raid
    [Index(9)] public virtual int materialItemCount { get; set; }
    [Index(10)] public virtual string? monsterImgPath { get; set; }
    [Index(11)] public virtual string? uiBtnLabelTextKey { get; set; }
    [Index(12)] public virtual int raidContributeRanking { get; set; }
    [Index(13)] public virtual int raidContributeDamageRate { get; set; }
    [Index(14), RefersTo("DropGroup.Id")] public virtual int raidContributeDropGroupId { get; set; }
    [Index(15), RefersTo("DropGroup.Id")] public virtual int raidAttendDropGroupId { get; set; }
}
