/*
 * The invited player answers it with CS_PartyInviteReply, which names the party and the inviter.
 */
namespace VYRShareLib;

/// <summary>Another player's invitation into a party.</summary>
[Message(8111, 411)]
public partial class SC_PartyInvited : IPacket
{
    [Wire(1)] public PartyDisplayPublic partyDisplay = new();
    [Wire(2)] public string? inviterName;
    [Wire(3)] public string? inviterDisplayName;
    [Wire(4)] public short inviterLevel;
}
