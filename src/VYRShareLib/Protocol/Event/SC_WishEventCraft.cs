namespace VYRShareLib;

/// <summary>The outcome of a wish, with the items that it used up.</summary>
[Message(14037, 570, Releases = 14036)]
public partial class SC_WishEventCraft : ActorPacket<SC_WishEventCraft>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int wishId;
    [Wire(3)] public int successCount;
    [Wire(4)] public int failCount; // failed tries since the last reward, earlier ones included
    [Wire(5)] public ItemIdCountPair craftItem = new();
    [Wire(6)] public List<ItemmIdCountPair> recipeItemList = []; // counts are the amounts taken
    [Wire(7)] public ItemIdCountPair failRewardItem = new();
}
