namespace VYRShareLib;

/// <summary>Asks how long the player played today, for the rewards.</summary>
[Message(14000, 533)]
public partial class CS_WebEventConnectList : ActorPacket<CS_WebEventConnectList>;
