namespace VYRShareLib;

/// <summary>Asks to be cleared of killing.</summary>
[Message(11102, 116)]
public partial class CS_ChaoRecovery : ActorPacket<CS_ChaoRecovery>;
