namespace VYRShareLib;

/// <summary>Requests the channels of the server group.</summary>
[Message(1100, 171)]
public partial class CS_ChannelList : IPacket;
