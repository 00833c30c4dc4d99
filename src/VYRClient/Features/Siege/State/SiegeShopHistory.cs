/*
 * Holds a single page at a time, because Set discards the previous rows before it stores the new
 * ones.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>One page of the purchase history of a castle's shop.</summary>
public class SiegeShopHistory
{
    public readonly List<SiegeRewardShopHistory> _lstReceiptData = [];
    public int _pageNum, _totalPageNum;

    public void Set(int page, int totalPages, List<SiegeRewardShopHistory> rows)
    {
        // Empties _lstReceiptData, so rows must be a different list.
        Reset();
        _pageNum = page;
        _totalPageNum = totalPages;
        _lstReceiptData.AddRange(rows);
    }

    public void Reset()
    {
        _pageNum = 0;
        _totalPageNum = 0;
        _lstReceiptData.Clear();
    }
}
