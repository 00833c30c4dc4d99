namespace VYRShareLib;

/// <summary>Requests today's world boss.</summary>
[Message(4711, 575, Locks = true)]
public partial class CS_WorldBossRaidInfo : ActorPacket<CS_WorldBossRaidInfo>;
