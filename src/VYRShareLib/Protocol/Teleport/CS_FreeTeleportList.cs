namespace VYRShareLib;

/// <summary>Asks for the places that the player saved.</summary>
[Message(11000, 203)]
public partial class CS_FreeTeleportList : ActorPacket<CS_FreeTeleportList>;
