namespace VYRShareLib;

/// <summary>The zone to which the character may follow.</summary>
[Message(15501, 180)]
public partial class SC_FollowMove : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int zoneId;
    [Wire(3)] public int channelId;
    [Wire(4)] public eFollowType followType;
}
