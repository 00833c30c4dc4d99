namespace VYRShareLib;

/// <summary>The sections at the edge of the zone's ground.</summary>
[Message(4017, 592)]
public partial class SC_CheatAskSectionThreadInfo : ActorPacket<SC_CheatAskSectionThreadInfo>
{
    [Wire(1)] public List<VYRVector> boundarySectionIndexList = [];
}
