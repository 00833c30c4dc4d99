namespace VYRShareLib;

/// <summary>The party that the character joined, or the reason why it did not.</summary>
[Message(8125, 421)]
public partial class SC_PartyResult : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public ePartyJoinType type;
    [Wire(3)] public ePartyReply reply;
    [Wire(4)] public Party party = new();
}
