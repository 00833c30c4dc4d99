namespace VYRShareLib;

/// <summary>Whether the bid counts. An ally's bid can stand in the way.</summary>
[Message(11073, 471)]
public partial class SC_SiegeBidding : ActorPacket<SC_SiegeBidding>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? allianceGuildName;
}
