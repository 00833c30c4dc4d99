namespace VYRShareLib;

/// <summary>How many new things wait, by content.</summary>
[Message(15000, 614)]
public partial class SC_ZoneContentsNotify : IPacket
{
    [Wire(1)] public Dictionary<eZoneContentsNotifyType, int> contentsDic = new(new eZoneContentsNotifyTypeComparer());
}
