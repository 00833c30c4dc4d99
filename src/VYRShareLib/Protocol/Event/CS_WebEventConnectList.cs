namespace VYRShareLib;

/// <summary>Requests today's play time and the rewards already taken for it.</summary>
[Message(14000, 533)]
public partial class CS_WebEventConnectList : ActorPacket<CS_WebEventConnectList>;
