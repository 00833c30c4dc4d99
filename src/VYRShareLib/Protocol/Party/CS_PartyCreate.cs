namespace VYRShareLib;

/// <summary>Requests a new party, with the player as its leader.</summary>
[Message(8100, 403)]
public partial class CS_PartyCreate : ActorPacket<CS_PartyCreate>
{
    [Wire(1)] public ePartyRecruitType type;
    [Wire(2)] public int mapId;
    [Wire(3)] public bool isPrivate;
}
