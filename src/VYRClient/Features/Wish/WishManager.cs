using VYRShareLib;

namespace VYRClient;

/// <summary>For each wish, the player's failed attempts since the last reward, and the number of rewards.</summary>
public class WishManager : iContents
{
    public readonly Dictionary<int, WishEvent> WishEventDict = [];

    public static WishManager instance => ContentsManager.Get<WishManager>(eContentsType.Wish)!;

    public WishEvent? RecordOf(WishData wish) => WishEventDict.GetValueOrDefault(wish.id);
    public bool IsAtLimit(WishData wish) => wish.rewardCount != 0 && RecordOf(wish)?.rewardCount >= wish.rewardCount;

    /// <summary>Whether enough tries have failed for the player to claim the reward.</summary>
    public bool IsClaimable(WishData wish) => RecordOf(wish)?.wishCount >= wish.wishCount;

    /// <summary>Returns the materials for one try. An item can occur twice.</summary>
    public static IEnumerable<(int ItemId, int Count)> RecipeOf(WishData wish) => (wish.recipeId ?? []).Zip(wish.recipeValue ?? []);

    public void ResetWishList(List<WishEvent> lstEvents)
    {
        WishEventDict.Clear();
        foreach (var record in lstEvents)
            WishEventDict[record.id] = record;
    }

    public void UpdateWishData(int id, int tryCount, bool success)
    {
        if (!WishEventDict.TryGetValue(id, out var record))
            return;
        record.wishCount = tryCount;
        if (success)
            record.rewardCount++;
    }
}
