namespace VYRShareLib;

/// <summary>Asks for the rewards for reaching levels.</summary>
[Message(14016, 549)]
public partial class CS_WebEventLevelupList : ActorPacket<CS_WebEventLevelupList>;
