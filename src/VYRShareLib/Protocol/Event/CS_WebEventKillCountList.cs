namespace VYRShareLib;

/// <summary>Requests the number of monsters killed in the event.</summary>
[Message(14008, 541)]
public partial class CS_WebEventKillCountList : ActorPacket<CS_WebEventKillCountList>;
