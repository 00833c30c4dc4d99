/*
 * Has the same name and id fields as CS_PartyInviteCancel, which identify the invitation.
 */
namespace VYRShareLib;

/// <summary>An invitation that was withdrawn.</summary>
[Message(8113, 413)]
public partial class SC_PartyInviteCancel : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? inviteeName;
    [Wire(3)] public long inviteeCharGuId;
}
