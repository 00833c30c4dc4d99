namespace VYRShareLib;

/// <summary>Asks what the character lost and could buy back.</summary>
[Message(3028, 313, Locks = true)]
public partial class CS_ItemRestore_List : ActorEventPacket<CS_ItemRestore_List>;
