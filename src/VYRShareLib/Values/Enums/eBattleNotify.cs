/*
 * Puts the phases of several kinds of battle in one numbering: 4 to 7 belong to a scramble and 12
 * to 19 to a siege.
 */
namespace VYRShareLib;

/// <summary>Announced phase of a battlefield or siege.</summary>
[WireEnum(660)]
public enum eBattleNotify
{
    None = 0,
    EntryStart = 1,
    EntryBlind = 2,
    EntryEnd = 3,
    ScrambleReadyStart = 4,
    ScrambleReadyEnd = 5,
    ScrambleEnterStart = 6,
    ScrambleEnterEnd = 7,
    Start = 8,
    TimeSync = 9,
    End = 10,
    Result = 11,
    /// <summary>
    /// The siege values run from bidding through preparation to the war itself.
    /// </summary>
    SiegeWarBiddingStart = 12,
    SiegeWarBlindBidding = 13,
    SiegeWarBiddingEnd = 14,
    SiegeWarPrepareStart = 15,
    SiegeWarPrepareEnd = 16,
    SiegeWarStart = 17,
    SiegeWarEnd = 18,
    SiegeWarOwnCrownTime = 19,
}
