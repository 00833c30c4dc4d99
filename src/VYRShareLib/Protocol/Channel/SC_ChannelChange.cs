namespace VYRShareLib;

/// <summary>The session key for another channel. The client logs out of the current channel, connects to the other one and logs in with the key.</summary>
[Message(1103, 174)]
public partial class SC_ChannelChange : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? sessionKey;
}
