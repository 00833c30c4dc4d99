namespace VYRShareLib;

/// <summary>The way to the new channel: log out here, connect there and log in with the key.</summary>
[Message(1103, 174)]
public partial class SC_ChannelChange : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? sessionKey;
}
