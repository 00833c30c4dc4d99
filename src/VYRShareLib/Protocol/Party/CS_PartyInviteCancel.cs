namespace VYRShareLib;

/// <summary>Requests to withdraw an invitation into the party.</summary>
[Message(8112, 412)]
public partial class CS_PartyInviteCancel : ActorPacket<CS_PartyInviteCancel>
{
    [Wire(1)] public string? inviteeName;
    [Wire(2)] public long inviteeCharGuId;
}
