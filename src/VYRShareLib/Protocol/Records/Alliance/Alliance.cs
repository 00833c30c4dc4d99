/*
 * Carries the standing of one alliance as plain data: its master, fame, wars, castle guild and
 * funds. Alliance wars and siege wars each have win and loss totals and the details of the last
 * war. The totals and the last results are separate values, so setting one leaves the other as it
 * was.
 */
namespace VYRShareLib;

/// <summary>One of the great alliances, with its wars.</summary>
[WireRecord(5)]
public partial class Alliance
{
    [Wire(1)] public virtual byte allianceId { get; set; } // an eAllianceType
    [Wire(2)] public virtual string? masterName { get; set; }
    [Wire(3)] public virtual int masterCharId { get; set; }
    [Wire(4)] public virtual long famePoint { get; set; }
    [Wire(5)] public virtual long fameAccumPoint { get; set; }
    [Wire(6)] public virtual int allianceWarWin { get; set; }
    [Wire(7)] public virtual int allianceWarLoss { get; set; }
    [Wire(8)] public virtual int lastAllianceWarId { get; set; }
    [Wire(9)] public virtual int lastAllianceWarResult { get; set; }
    [Wire(10)] public virtual int lastAllianceWarReward { get; set; }
    /// <summary>
    /// DateTime.MinValue until it is set, as is lastSiegeWarDate.
    /// </summary>
    [Wire(11)] public virtual DateTime lastAllianceWarDate { get; set; }
    [Wire(12)] public virtual int siegeWarWin { get; set; }
    [Wire(13)] public virtual int siegeWarLoss { get; set; }
    [Wire(14)] public virtual int lastSiegeWarId { get; set; }
    [Wire(15)] public virtual int lastSiegeWarResult { get; set; }
    [Wire(16)] public virtual int lastSiegeWarReward { get; set; }
    [Wire(17)] public virtual DateTime lastSiegeWarDate { get; set; }
    /// <summary>
    /// Text, whereas BattleRank and Character hold guild ids as long, so a comparison needs a
    /// conversion.
    /// </summary>
    [Wire(18)] public virtual string? castleGuildguId { get; set; }
    [Wire(19)] public virtual string? castleGuildName { get; set; }
    [Wire(20)] public virtual string? castleGuildOwnerguId { get; set; }
    [Wire(21)] public virtual long huntAccumGold { get; set; }
    [Wire(22)] public virtual long goldBank { get; set; }
    [Wire(23)] public virtual short rank { get; set; }
    [Wire(24)] public virtual long royalGift { get; set; }
}
