namespace VYRShareLib;

/// <summary>Answers a party invitation: yes, no or timeout.</summary>
[Message(8114, 414)]
public partial class CS_PartyInviteReply : ActorPacket<CS_PartyInviteReply>
{
    [Wire(1)] public ePartyReply reply;
    [Wire(2)] public long partyId;
    [Wire(3)] public string? inviterName;
}
