namespace VYRShareLib;

/// <summary>The outcome of a wish, with the items that it used up.</summary>
[Message(14037, 570, Releases = 14036)]
public partial class SC_WishEventCraft : ActorPacket<SC_WishEventCraft>
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int wishId;
    [Wire(3)] public int successCount;
    [Wire(4)] public int failCount; // without luck since the last reward, earlier ones too
    [Wire(5)] public ItemIdCountPair craftItem = new();
    [Wire(6)] public List<ItemmIdCountPair> recipeItemList = []; // so many were taken of each stack
    [Wire(7)] public ItemIdCountPair failRewardItem = new();
}
