namespace VYRShareLib;

/// <summary>Requests the player's progress in the attendance events.</summary>
[Message(14004, 537)]
public partial class CS_WebEventAttenanceList : ActorPacket<CS_WebEventAttenanceList>;
