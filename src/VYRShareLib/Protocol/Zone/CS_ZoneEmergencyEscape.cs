namespace VYRShareLib;

/// <summary>Asks to be freed from where the character is stuck.</summary>
[Message(4068, 615)]
public partial class CS_ZoneEmergencyEscape : ActorPacket<CS_ZoneEmergencyEscape>;
