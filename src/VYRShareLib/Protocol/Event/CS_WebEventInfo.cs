namespace VYRShareLib;

/// <summary>Requests the running events and the player's progress in them.</summary>
[Message(14100, 529)]
public partial class CS_WebEventInfo : ActorPacket<CS_WebEventInfo>;
