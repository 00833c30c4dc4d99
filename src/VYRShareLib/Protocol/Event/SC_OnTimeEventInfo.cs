namespace VYRShareLib;

/// <summary>Rewards that come at their time.</summary>
[Message(14201, 528)]
public partial class SC_OnTimeEventInfo : IPacket
{
    [Wire(2)] public List<OnTimeEventInfoForPacket> onTimeEventInfoList = [];
}
