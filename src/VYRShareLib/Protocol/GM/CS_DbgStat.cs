namespace VYRShareLib;

/// <summary>Asks for the stats that the server counts with.</summary>
[Message(9004, 183)]
public partial class CS_DbgStat : ActorPacket<CS_DbgStat>;
