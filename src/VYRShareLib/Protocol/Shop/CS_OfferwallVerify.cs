namespace VYRShareLib;

/// <summary>Asks which tasks of the offer wall are done.</summary>
[Message(3700, 400)]
public partial class CS_OfferwallVerify : ActorPacket<CS_OfferwallVerify>;
