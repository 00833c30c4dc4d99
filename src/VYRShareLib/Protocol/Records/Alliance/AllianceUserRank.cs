/*
 * Carries one row of an alliance's ranking as plain values; the rank is stored, not computed from
 * the fame points.
 */
namespace VYRShareLib;

/// <summary>A character's rank within its alliance.</summary>
[WireRecord(7)]
public partial class AllianceUserRank
{
    [Wire(1)] public virtual byte allianceId { get; set; } // an eAllianceType
    [Wire(2)] public virtual int rank { get; set; }
    [Wire(3)] public virtual short rankGrade { get; set; }
    [Wire(4)] public virtual long famePoint { get; set; }
    [Wire(5)] public virtual long fameAccumPoint { get; set; }
    /// <summary>
    /// A byte, so 255 is the highest level it can hold.
    /// </summary>
    [Wire(6)] public virtual byte level { get; set; }
    /// <summary>
    /// An eNobleTitleType as a number, as in UserCharacter_Alliance.
    /// </summary>
    [Wire(7)] public virtual short nobleTitle { get; set; }
    [Wire(8)] public virtual string? charName { get; set; }
    [Wire(9)] public virtual int characterId { get; set; }
}
