namespace VYRShareLib;

/// <summary>Requests to lower the character's chao points, for gold.</summary>
[Message(11102, 116)]
public partial class CS_ChaoRecovery : ActorPacket<CS_ChaoRecovery>;
