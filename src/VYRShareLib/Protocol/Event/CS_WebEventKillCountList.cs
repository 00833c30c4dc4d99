namespace VYRShareLib;

/// <summary>Asks how many monsters were killed for the event.</summary>
[Message(14008, 541)]
public partial class CS_WebEventKillCountList : ActorPacket<CS_WebEventKillCountList>;
