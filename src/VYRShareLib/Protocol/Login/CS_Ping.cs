namespace VYRShareLib;

/// <summary>Keeps the session alive and measures the round-trip time.</summary>
[Message(1002, 378)]
public partial class CS_Ping : ActorPacket<CS_Ping>
{
    [Wire(1)] public long sendTime; // the client's clock in milliseconds
}
