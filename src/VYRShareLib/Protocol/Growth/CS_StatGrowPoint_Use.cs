namespace VYRShareLib;

/// <summary>Requests to spend growth points on stats.</summary>
[Message(13200, 507)]
public partial class CS_StatGrowPoint_Use : ActorPacket<CS_StatGrowPoint_Use>
{
    [Wire(1)] public List<StatGrow> gpUseList = [];
}
