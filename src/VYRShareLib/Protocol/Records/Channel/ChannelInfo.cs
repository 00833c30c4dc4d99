namespace VYRShareLib;

/// <summary>A channel and its load.</summary>
[WireRecord(22)]
public partial class ChannelInfo
{
    [Wire(1)] public int channelNo;
    [Wire(2)] public eServerConnectState state;
}
