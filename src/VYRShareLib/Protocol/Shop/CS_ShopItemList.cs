namespace VYRShareLib;

/// <summary>Asks what a shop sells.</summary>
[Message(3050, 289)]
public partial class CS_ShopItemList : ActorPacket<CS_ShopItemList>
{
    [Wire(1)] public short shopGroup;
}
