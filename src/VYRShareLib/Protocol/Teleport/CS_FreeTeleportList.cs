namespace VYRShareLib;

/// <summary>Requests the player's saved locations.</summary>
[Message(11000, 203)]
public partial class CS_FreeTeleportList : ActorPacket<CS_FreeTeleportList>;
