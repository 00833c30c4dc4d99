/*
 * Carries one player's outcome of a battle as plain values: place, counts, points, reward ids and
 * win or loss. Unlike BattleRank it has no names, only ids.
 */
namespace VYRShareLib;

/// <summary>The player's own result of a battle.</summary>
[WireRecord(19)]
public partial class BattleResult
{
    [Wire(1)] public virtual byte allianceId { get; set; }
    [Wire(2)] public virtual long guildId { get; set; }
    [Wire(3)] public virtual int battleId { get; set; }
    [Wire(4)] public virtual short battleType { get; set; }
    [Wire(5)] public virtual int battleRank { get; set; }
    [Wire(6)] public virtual int killCount { get; set; }
    [Wire(7)] public virtual int deathCount { get; set; }
    [Wire(8)] public virtual int subDestroyCount { get; set; }
    [Wire(9)] public virtual int mainDestroyCount { get; set; }
    /// <summary>
    /// Stored on its own, so changing the kill or destroy counts does not change it.
    /// </summary>
    [Wire(10)] public virtual int totalPoint { get; set; }
    [Wire(11)] public virtual int battleRewardGroupId { get; set; }
    [Wire(12)] public virtual int battleRewardId { get; set; }
    [Wire(13)] public virtual byte winLose { get; set; } // an eWinLoseType
    [Wire(14)] public virtual int totalMember { get; set; }
    /// <summary>
    /// DateTime.MinValue until it is set.
    /// </summary>
    [Wire(15)] public virtual DateTime lastUpdate { get; set; }
}
