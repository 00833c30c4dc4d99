namespace VYRShareLib;

/// <summary>No connection came about. Raised by the network client, never sent.</summary>
[Message(101, 236)]
public partial class CC_CONNECTED_FAILD : IPacket;
