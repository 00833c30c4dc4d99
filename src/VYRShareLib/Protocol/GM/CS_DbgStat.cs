namespace VYRShareLib;

/// <summary>Requests the stats that the server calculated for the player, for developers.</summary>
[Message(9004, 183)]
public partial class CS_DbgStat : ActorPacket<CS_DbgStat>;
