namespace VYRShareLib;

/// <summary>The player's reply to an invitation into a party.</summary>
[Message(8114, 414)]
public partial class CS_PartyInviteReply : ActorPacket<CS_PartyInviteReply>
{
    [Wire(1)] public ePartyReply reply;
    [Wire(2)] public long partyId;
    [Wire(3)] public string? inviterName;
}
