namespace VYRShareLib;

/// <summary>Requests the lost items that the character can buy back.</summary>
[Message(3028, 313, Locks = true)]
public partial class CS_ItemRestore_List : ActorEventPacket<CS_ItemRestore_List>;
