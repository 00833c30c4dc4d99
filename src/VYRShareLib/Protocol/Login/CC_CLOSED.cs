namespace VYRShareLib;

/// <summary>The connection was closed. Raised by the network client, never sent.</summary>
[Message(102, 237)]
public partial class CC_CLOSED : IPacket;
