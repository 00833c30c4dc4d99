namespace VYRShareLib;

/// <summary>Asks which world boss comes today.</summary>
[Message(4711, 575, Locks = true)]
public partial class CS_WorldBossRaidInfo : ActorPacket<CS_WorldBossRaidInfo>;
