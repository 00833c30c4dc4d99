namespace VYRShareLib;

/// <summary>Whether the bid was accepted. An allied guild's bid can prevent it.</summary>
[Message(11073, 471)]
public partial class SC_SiegeBidding : ActorPacket<SC_SiegeBidding>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? allianceGuildName;
}
