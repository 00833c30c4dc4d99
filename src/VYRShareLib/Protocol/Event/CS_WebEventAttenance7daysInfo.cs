namespace VYRShareLib;

/// <summary>Asks for the week's attendance.</summary>
[Message(14020, 553)]
public partial class CS_WebEventAttenance7daysInfo : ActorPacket<CS_WebEventAttenance7daysInfo>;
