namespace VYRShareLib;

/// <summary>Requests the finished tasks of the offer wall.</summary>
[Message(3700, 400)]
public partial class CS_OfferwallVerify : ActorPacket<CS_OfferwallVerify>;
