namespace VYRShareLib;

/// <summary>The connection could not be established. Raised by the network client, never sent.</summary>
[Message(101, 236)]
public partial class CC_CONNECTED_FAILD : IPacket;
