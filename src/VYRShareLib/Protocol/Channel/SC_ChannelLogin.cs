namespace VYRShareLib;

/// <summary>Whether the channel took the login; it may ask for another try.</summary>
[Message(1105, 176)]
public partial class SC_ChannelLogin : IPacket
{
    [Wire(1)] public eCommonResult result;
}
