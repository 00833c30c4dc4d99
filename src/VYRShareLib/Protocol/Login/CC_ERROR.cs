namespace VYRShareLib;

/// <summary>The connection failed. Raised by the network client, never sent.</summary>
[Message(104, 238)]
public partial class CC_ERROR : IPacket
{
    public string? msg; // not encoded: the body is empty
}
