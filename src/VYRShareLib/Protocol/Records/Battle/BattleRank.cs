/*
 * Carries one participant's row in a battle ranking as plain values. The class neither sorts nor
 * computes anything, so charRank is the place that was stored, whatever totalPoint says.
 */
namespace VYRShareLib;

/// <summary>One row of a battle's ranking.</summary>
[WireRecord(18)]
public partial class BattleRank
{
    /// <summary>
    /// An eAllianceType as a number, where 0 is None.
    /// </summary>
    [Wire(1)] public virtual byte allianceId { get; set; }
    [Wire(2)] public virtual long guildId { get; set; }
    [Wire(3)] public virtual int battleId { get; set; }
    [Wire(4)] public virtual short battleType { get; set; }
    [Wire(5)] public virtual int charId { get; set; } // the character class
    [Wire(6)] public virtual int charRank { get; set; }
    [Wire(7)] public virtual int totalPoint { get; set; }
    [Wire(8)] public virtual string? charName { get; set; }
    [Wire(9)] public virtual short level { get; set; }
    [Wire(10)] public virtual byte winLose { get; set; } // an eWinLoseType
    [Wire(11)] public virtual string? guildName { get; set; }
    [Wire(12)] public virtual DateTime lastUpdate { get; set; }
}
