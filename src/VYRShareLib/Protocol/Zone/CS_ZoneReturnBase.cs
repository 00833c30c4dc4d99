namespace VYRShareLib;

/// <summary>Asks to go back to the base.</summary>
[Message(4034, 600)]
public partial class CS_ZoneReturnBase : ActorPacket<CS_ZoneReturnBase>;
