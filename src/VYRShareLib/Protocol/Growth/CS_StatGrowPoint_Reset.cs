namespace VYRShareLib;

/// <summary>Requests to reset all growth points, for gold.</summary>
[Message(13202, 509)]
public partial class CS_StatGrowPoint_Reset : ActorPacket<CS_StatGrowPoint_Reset>;
