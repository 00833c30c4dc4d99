namespace VYRShareLib;

/// <summary>The outcome of the player's invitation, with the invited character.</summary>
[Message(8109, 410)]
public partial class SC_PartyInvite : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? inviteeName;
    [Wire(3)] public string? inviteeDisplayName;
    [Wire(4)] public int inviteeLevel;
    [Wire(5)] public int inviteeCharId;
    [Wire(6)] public int inviteeLenaLevel;
    [Wire(7)] public PartyDisplayPublic partyDisplay = new();
}
