namespace VYRShareLib;

/// <summary>The session key for another channel. The client logs out here, connects there and logs in with it.</summary>
[Message(1103, 174)]
public partial class SC_ChannelChange : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? sessionKey;
}
