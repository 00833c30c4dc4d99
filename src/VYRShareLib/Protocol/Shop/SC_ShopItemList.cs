namespace VYRShareLib;

/// <summary>The player's purchases in an NPC's shop, and when its offers are renewed.</summary>
[Message(3051, 290)]
public partial class SC_ShopItemList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public short shopGroup;
    [Wire(3)] public DateTime nextRefreshTime;
    [Wire(4)] public List<ShopItem> items = [];
}
