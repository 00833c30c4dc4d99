namespace VYRShareLib;

/// <summary>Requests a change to the party by its leader.</summary>
[Message(8122, 422)]
public partial class CS_PartyCommand : ActorPacket<CS_PartyCommand>
{
    [Wire(1)] public ePartyCommandType cmdType;
    [Wire(2)] public ePartyRecruitType type;
    [Wire(3)] public ePartyItemDistribution itemDistribution;
    [Wire(4)] public string? targetName;
    [Wire(5)] public bool isPrivate;
    [Wire(6)] public int dungeonZoneId;
}
