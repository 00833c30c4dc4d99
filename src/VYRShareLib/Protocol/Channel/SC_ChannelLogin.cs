namespace VYRShareLib;

/// <summary>Whether the channel accepted the login. The client tries again if the result is <see cref="eCommonResult.RetryChannelEnter"/>.</summary>
[Message(1105, 176)]
public partial class SC_ChannelLogin : IPacket
{
    [Wire(1)] public eCommonResult result;
}
