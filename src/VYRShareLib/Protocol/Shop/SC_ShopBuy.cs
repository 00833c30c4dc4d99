namespace VYRShareLib;

/// <summary>The items that the player bought from an NPC's shop.</summary>
[Message(3053, 292, Releases = 3052)]
public partial class SC_ShopBuy : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public short shopGroup;
    [Wire(3)] public Dictionary<int, ItemIdCountPair> buyItems = [];
    [Wire(4)] public DateTime nextRefreshTime;
    [Wire(5)] public List<ShopItem> items = [];
}
