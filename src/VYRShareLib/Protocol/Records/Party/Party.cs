/*
 * Holds a party's settings together with its members, while PartyDisplayPublic has only their
 * count.
 */
namespace VYRShareLib;

/// <summary>The character's own party.</summary>
[WireRecord(75)]
public partial class Party
{
    [Wire(1)] public long partyId;
    [Wire(3)] public ePartyRecruitType type;
    [Wire(4)] public ePartyItemDistribution itemDistribution;
    [Wire(5)] public bool isPrivate;
    [Wire(6)] public string? leaderName;
    /// <summary>
    /// Starts as an empty list, so members can be added to a new Party at once.
    /// </summary>
    [Wire(7)] public List<CharacterDisplay> charDisplayList = [];
    [Wire(8)] public int dungeonZoneId;
}
