namespace VYRShareLib;

/// <summary>Asks for the attendance rewards.</summary>
[Message(14004, 537)]
public partial class CS_WebEventAttenanceList : ActorPacket<CS_WebEventAttenanceList>;
