/*
 * Requests to invite a character; SC_PartyInvite returns the outcome, and SC_PartyInvited carries
 * the invitation.
 */
namespace VYRShareLib;

[Message(8108, 409)]
public partial class CS_PartyInvite : ActorPacket<CS_PartyInvite>
{
    [Wire(1)] public string? inviteeName;
    [Wire(2)] public string? inviteeDisplayName;
    [Wire(3)] public string? inviterDisplayName;
    [Wire(4)] public long charGuId;
}
