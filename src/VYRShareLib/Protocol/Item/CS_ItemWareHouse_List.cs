namespace VYRShareLib;

[Message(3022, 272)]
public partial class CS_ItemWareHouse_List : ActorPacket<CS_ItemWareHouse_List>;
