namespace VYRShareLib;

/// <summary>A party, as players outside of it see it.</summary>
[WireRecord(73)]
public partial class PartyDisplayPublic
{
    [Wire(1)] public long partyId;
    [Wire(3)] public ePartyRecruitType type;
    [Wire(4)] public ePartyItemDistribution itemDistribution;
    [Wire(5)] public int dungeonZoneId;
    [Wire(6)] public bool isPrivate;
    [Wire(7)] public string? leaderName;
    [Wire(8)] public int leaderLevel;
    [Wire(9)] public int leaderCharId; // the leader's character class
    [Wire(10)] public int count;
}
