namespace VYRShareLib;

/// <summary>A change in the party. Its type decides which members of the message are set.</summary>
[Message(8121, 418)]
public partial class SC_PartyInfoChange : IPacket
{
    [Wire(1)] public ePartyInfoType partyInfoType;
    [Wire(2)] public ePartyRecruitType type;
    [Wire(3)] public ePartyItemDistribution itemDistribution;
    [Wire(4)] public string? targetName;
    [Wire(5)] public bool IsPrivate;
    [Wire(6)] public List<CharacterDisplay> updatedCharacter = [];
    [Wire(7)] public int dungeonZoneId; // set in every message; 0 closes the party's dungeon
}
