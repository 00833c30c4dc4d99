namespace VYRShareLib;

/// <summary>Requests the player's purchases in an NPC's shop.</summary>
[Message(3050, 289)]
public partial class CS_ShopItemList : ActorPacket<CS_ShopItemList>
{
    [Wire(1)] public short shopGroup;
}
