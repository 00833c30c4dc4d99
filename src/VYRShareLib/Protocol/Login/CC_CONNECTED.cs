namespace VYRShareLib;

/// <summary>The connection was established. Raised by the network client, never sent.</summary>
[Message(100, 235)]
public partial class CC_CONNECTED : IPacket;
