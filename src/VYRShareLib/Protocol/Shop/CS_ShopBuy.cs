namespace VYRShareLib;

/// <summary>Requests to buy items from an NPC's shop.</summary>
[Message(3052, 291, Locks = true)]
public partial class CS_ShopBuy : ActorPacket<CS_ShopBuy>
{
    [Wire(1)] public short shopGroup;
    [Wire(2)] public Dictionary<int, ItemIdCountPair> buyItems = []; // by shopId
    [Wire(3)] public int npczId;
}
