namespace VYRShareLib;

/// <summary>Requests to buy more slots for the backpack.</summary>
[Message(3018, 302, Locks = true)]
public partial class CS_BackpackExtend : ActorPacket<CS_BackpackExtend>;
