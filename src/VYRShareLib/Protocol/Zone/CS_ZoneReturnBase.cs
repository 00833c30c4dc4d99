namespace VYRShareLib;

/// <summary>Requests to return to the base. No client sends it.</summary>
[Message(4034, 600)]
public partial class CS_ZoneReturnBase : ActorPacket<CS_ZoneReturnBase>;
