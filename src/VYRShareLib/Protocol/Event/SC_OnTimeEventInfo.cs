namespace VYRShareLib;

/// <summary>The timed rewards, and when they can be taken.</summary>
[Message(14201, 528)]
public partial class SC_OnTimeEventInfo : IPacket
{
    [Wire(2)] public List<OnTimeEventInfoForPacket> onTimeEventInfoList = [];
}
