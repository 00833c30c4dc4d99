namespace VYRShareLib;

/// <summary>Requests to free a character that is stuck.</summary>
[Message(4068, 615)]
public partial class CS_ZoneEmergencyEscape : ActorPacket<CS_ZoneEmergencyEscape>;
