namespace VYRShareLib;

/// <summary>Requests to enchant an item with a scroll.</summary>
[Message(3010, 283, Locks = true)]
public partial class CS_ItemEnchant : ActorPacket<CS_ItemEnchant>
{
    [Wire(1)] public int enchantedItem_mId;
    [Wire(2)] public int scrollItem_mId;
}
