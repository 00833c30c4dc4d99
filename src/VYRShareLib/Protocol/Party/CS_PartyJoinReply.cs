namespace VYRShareLib;

/// <summary>Answers someone who asks to join.</summary>
[Message(8106, 408)]
public partial class CS_PartyJoinReply : ActorPacket<CS_PartyJoinReply>
{
    [Wire(1)] public ePartyReply reply;
    [Wire(2)] public CharacterDisplay joinReqChar = new();
}
