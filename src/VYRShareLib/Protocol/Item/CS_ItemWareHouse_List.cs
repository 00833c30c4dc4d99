namespace VYRShareLib;

/// <summary>Requests the content of the warehouse.</summary>
[Message(3022, 272)]
public partial class CS_ItemWareHouse_List : ActorPacket<CS_ItemWareHouse_List>;
