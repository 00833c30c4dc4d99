namespace VYRShareLib;

/// <summary>The outcome of crafting, with the materials that it used up.</summary>
[Message(3017, 307, Releases = 3016)]
public partial class SC_ItemCraft : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int craftId;
    [Wire(3)] public int successCount;
    [Wire(4)] public int failCount;
    [Wire(5)] public ItemIdCountPair craftItem = new();
    [Wire(6)] public List<ItemmIdCountPair> recipeItemList = []; // counts are the amounts used up
    [Wire(7)] public Dictionary<int, ItemIdCountPair> greatRewardItems = []; // an extra item for each great success
}
