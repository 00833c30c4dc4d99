namespace VYRShareLib;

/// <summary>Requests the state of the event rewards for reaching levels.</summary>
[Message(14016, 549)]
public partial class CS_WebEventLevelupList : ActorPacket<CS_WebEventLevelupList>;
