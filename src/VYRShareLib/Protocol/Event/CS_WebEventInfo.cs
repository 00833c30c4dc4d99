namespace VYRShareLib;

/// <summary>Asks for the calendar of events.</summary>
[Message(14100, 529)]
public partial class CS_WebEventInfo : ActorPacket<CS_WebEventInfo>;
