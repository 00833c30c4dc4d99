namespace VYRShareLib;

/// <summary>The invited character's reply to the player's invitation.</summary>
[Message(8117, 415)]
public partial class SC_PartyInviteReplied : IPacket
{
    [Wire(1)] public ePartyReply reply;
    [Wire(2)] public int partyInviteId;
    [Wire(3)] public string? inviteeName;
}
