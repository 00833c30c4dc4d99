/*
 * Keeps, for each castle id, one page of purchases and one list of goods; newly received data
 * replaces what was stored for that castle.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>The goods of the castles' shops, and the purchases that were made there, by castle id.</summary>
public class SiegeResourceInfo
{
    public readonly Dictionary<int, SiegeShopHistory> _dicRewardShopReceiptList = [];
    public readonly Dictionary<int, List<SiegeRewardShopItem>> _dicRewardShopItemList = [];

    public void SetRewardReceiptList(int castleId, int page, int totalPages, List<SiegeRewardShopHistory> rows)
    {
        if (!_dicRewardShopReceiptList.TryGetValue(castleId, out var history))
        {
            history = new();
            _dicRewardShopReceiptList[castleId] = history;
        }
        history.Set(page, totalPages, rows);
    }

    /// <summary>
    /// Stores a new list of copied items, so adding to or removing from the caller's list later
    /// does not change it.
    /// </summary>
    public void SetRewardShopList(int castleId, List<SiegeRewardShopItem> items) => _dicRewardShopItemList[castleId] = items.ConvertAll(item =>
    {
        var copy = new SiegeRewardShopItem();
        copy.Copy(item);
        return copy;
    });
}
