namespace VYRShareLib;

/// <summary>Requests the player's progress in the seven-day attendance event.</summary>
[Message(14020, 553)]
public partial class CS_WebEventAttenance7daysInfo : ActorPacket<CS_WebEventAttenance7daysInfo>;
