namespace VYRShareLib;

/// <summary>Numbers of new entries by feature, for badges. The client adds them to its own numbers.</summary>
[Message(15000, 614)]
public partial class SC_ZoneContentsNotify : IPacket
{
    [Wire(1)] public Dictionary<eZoneContentsNotifyType, int> contentsDic = new(new eZoneContentsNotifyTypeComparer());
}
