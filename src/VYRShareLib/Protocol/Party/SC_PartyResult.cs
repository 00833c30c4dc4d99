namespace VYRShareLib;

/// <summary>The character has a party now, or why not.</summary>
[Message(8125, 421)]
public partial class SC_PartyResult : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public ePartyJoinType type;
    [Wire(3)] public ePartyReply reply;
    [Wire(4)] public Party party = new();
}
