namespace VYRShareLib;

/// <summary>How many seconds items have left.</summary>
[Message(3452, 331, Releases = 3452)]
public partial class SC_SyncRemainTime : IPacket
{
    [Wire(1)] public Dictionary<int, float> itemDurationList = [];
}
