namespace VYRShareLib;

/// <summary>Seconds that items have left, by mId.</summary>
[Message(3452, 331, Releases = 3452)]
public partial class SC_SyncRemainTime : IPacket
{
    [Wire(1)] public Dictionary<int, float> itemDurationList = [];
}
