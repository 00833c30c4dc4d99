namespace VYRShareLib;

/// <summary>How many new things came, by content. They add to those that wait already.</summary>
[Message(15000, 614)]
public partial class SC_ZoneContentsNotify : IPacket
{
    [Wire(1)] public Dictionary<eZoneContentsNotifyType, int> contentsDic = new(new eZoneContentsNotifyTypeComparer());
}
