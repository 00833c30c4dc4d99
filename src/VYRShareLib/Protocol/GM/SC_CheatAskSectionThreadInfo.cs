namespace VYRShareLib;

/// <summary>The cells on the borders of the zone's sections.</summary>
[Message(4017, 592)]
public partial class SC_CheatAskSectionThreadInfo : ActorPacket<SC_CheatAskSectionThreadInfo>
{
    [Wire(1)] public List<VYRVector> boundarySectionIndexList = [];
}
