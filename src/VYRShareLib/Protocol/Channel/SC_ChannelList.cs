namespace VYRShareLib;

/// <summary>The channels of the server group and their load.</summary>
[Message(1101, 172)]
public partial class SC_ChannelList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<ChannelInfo> channelList = [];
    [Wire(3)] public int myChannelNo;
}
