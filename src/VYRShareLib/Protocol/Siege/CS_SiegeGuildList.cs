namespace VYRShareLib;

/// <summary>Requests the teams that fight for the castles today.</summary>
[Message(11056, 474)]
public partial class CS_SiegeGuildList : ActorEventPacket<CS_SiegeGuildList>;
