namespace VYRShareLib;

/// <summary>The leader's reply to a character that wants to join the party.</summary>
[Message(8106, 408)]
public partial class CS_PartyJoinReply : ActorPacket<CS_PartyJoinReply>
{
    [Wire(1)] public ePartyReply reply;
    [Wire(2)] public CharacterDisplay joinReqChar = new();
}
