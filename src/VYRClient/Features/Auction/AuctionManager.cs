/*
 * Keeps what the auction screens show in memory and answers their lookups from there. The Set
 * methods store price summaries by sub-category or item, listings by page, and the player's own
 * listings and histories as whole lists. Loading the lobby clears this data through Init, except
 * for the summaries of enchant levels. On install, the class also builds the list of item names
 * that feeds the search.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The latest auction data from the server, such as listings and price summaries.</summary>
public partial class AuctionManager : iContents
{
    public const int AUTION_REFRESH_TIME = 5;

    /// <summary>The page of listings that is shown, from 1.</summary>
    public int detailPageIndex = 1;

    /// <summary>Id of the sub-category or item whose price summaries are requested.</summary>
    public int value;

    /// <summary>
    /// The first is keyed by sub-category, the second by the item id of the auction row that all
    /// enchant levels share.
    /// </summary>
    readonly Dictionary<int, List<AuctionSummaryInfo>> summaryDic = [], summaryDetailDic = [];
    /// <summary>
    /// Keyed by page number, from 1.
    /// </summary>
    readonly Dictionary<int, List<AuctionItem>> detailInfoDic = [];
    List<AuctionItem> mysellList = [];
    List<AutocomplateObject> autocomplateAuctionList = [];
    List<AuctionHistory> sellHistoryList = [], buyHistoryList = [];

    public static AuctionManager instance => ContentsManager.Get<AuctionManager>(eContentsType.Auction)!;

    public override void OnInstall() => ListItemNames();

    /// <summary>Lists the names of all items for the search, in the current language.</summary>
    public void ListItemNames()
    {
        autocomplateAuctionList = MakeAuctionAutocompleteList();
        AutocomplateManager.Auction.Init();
        AutocomplateManager.Auction.AddData(GetAutocompleteAuctionList());
    }

    /// <summary>Clears the data when the lobby loads, because the next character has other listings and histories.</summary>
    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Lobby)
            Init();
    }

    public List<AutocomplateObject> GetAutocompleteAuctionList() => autocomplateAuctionList;

    /// <summary>Clears listings, histories and price summaries. Summaries of enchant levels stay, because each use requests them again.</summary>
    public void Init()
    {
        summaryDic.Clear();
        ClearDetailList();
        mysellList = [];
        sellHistoryList = [];
        buyHistoryList = [];
        value = 0; // id of the last summary request
        detailPageIndex = 1;
    }

    public List<AuctionTable> GetAuctionTable(int subType) => [.. Table.GetAuctionDataBySubType(subType) ?? []];

    [PublicAPI] public bool IsHaveSummaryList(int subType) => summaryDic.ContainsKey(subType);
    public void SetSummaryList(int subType, List<AuctionSummaryInfo> rows) => summaryDic[subType] = rows;
    public void SetSummaryDetailList(int itemId, List<AuctionSummaryInfo> rows) => summaryDetailDic[itemId] = rows;
    /// <summary>
    /// Null both when the sub-category has no stored summaries and when they lack the item.
    /// </summary>
    public AuctionSummaryInfo? GetSummaryInfo(int subType, int itemId) => summaryDic.GetValueOrDefault(subType)?.Find(row => row.itemId == itemId);
    public List<AuctionSummaryInfo>? GetSummaryDetailList(int itemId) => summaryDetailDic.GetValueOrDefault(itemId);

    public AuctionSummaryInfo? GetItem_inSummaryDetailList(int itemId)
    {
        // Enchant levels share one auction row, so the list is looked up by that row's item id and
        // then searched for the exact item. Null if the item can't be auctioned or its summaries
        // are not stored.
        if (RowOf(DataManager.Instance.GetItemData(itemId)) is not { } kind)
            return null;
        return GetSummaryDetailList(kind.itemId)?.Find(row => row.itemId == itemId);
    }

    /// <summary>
    /// Files the listings under the current page, so detailPageIndex has to name their page before
    /// this runs.
    /// </summary>
    public void SetDetailList(List<AuctionItem> listings) => detailInfoDic[detailPageIndex] = listings;
    public List<AuctionItem>? GetDetailList() => detailInfoDic.GetValueOrDefault(detailPageIndex);
    /// <summary>
    /// Also true for a page that was stored empty, which tells it apart from one that was never
    /// stored.
    /// </summary>
    public bool IsHaveDetailList(int page) => detailInfoDic.ContainsKey(page);
    [PublicAPI] public bool IsHaveAuctionItemInDetail(long idx) => GetDetailList()?.Exists(listing => listing.idx == idx) == true;
    public void ClearDetailList() => detailInfoDic.Clear();

    public void RemoveItem_InDetailList(AuctionItem bought)
    {
        // Searches all stored pages, not just the shown one. The other listings stay on their
        // pages; nothing moves up to fill the gap.
        foreach (var page in detailInfoDic.Values)
            page.RemoveAll(listing => listing.idx == bought.idx);
    }

    /// <summary>
    /// Copies the list, so that RemoveMySelllList does not change the caller's.
    /// </summary>
    public void SetMySelllList(List<AuctionItem> listings) => mysellList = [.. listings];
    /// <summary>
    /// Newest sale first.
    /// </summary>
    public void SetSellHistorylList(List<AuctionHistory> sales) => sellHistoryList = [.. sales.OrderByDescending(sale => sale.regDate)];
    public void SetBuyHistorylList(List<AuctionHistory> purchases) => buyHistoryList = [.. purchases.OrderByDescending(purchase => purchase.regDate)];
    public List<AuctionItem> GetMySellList() => mysellList;
    public List<AuctionHistory> GetSellHistoryList() => sellHistoryList;
    public List<AuctionHistory> GetBuyHistoryList() => buyHistoryList;
    public void RemoveMySelllList(long idx) => mysellList.RemoveAll(listing => listing.idx == idx);
    public int GetStateCount_InSellList(eAuctionState state) => mysellList.Count(listing => (eAuctionState)listing.auctionState == state);

    /// <summary>
    /// Sums what the seller keeps: a sale at 1000 with a commission of 20 adds 980. An empty
    /// history gives 0.
    /// </summary>
    public string GetTotalPrice_InSellHistory() => sellHistoryList.Sum(sale => (long)sale.price - sale.commissionPrice).ToStringCurrency();
    /// <summary>
    /// The cast makes Sum add up long values; a sum of int values would throw above int.MaxValue.
    /// </summary>
    public string GetTotalPrice_InBuyHistory() => buyHistoryList.Sum(purchase => (long)purchase.price).ToStringCurrency();

    /// <summary>
    /// Makes one entry per auction row, so items with the same name each stay selectable by their
    /// own ids.
    /// </summary>
    static List<AutocomplateObject> MakeAuctionAutocompleteList() =>
    [
        .. from named in MakeAuctionDictByItemName()
           from row in named
           select new AutocomplateObject { name = named.Key, index = row.auctionId, itemId = row.itemId },
    ];

    /// <summary>
    /// Drops rows whose item is unknown, because they have no name to show. A lookup accepts
    /// several rows under one name, where a dictionary would throw on the second. The names are
    /// translated here, so a change of language needs a new list.
    /// </summary>
    static ILookup<string, AuctionTable> MakeAuctionDictByItemName() => (Table.GetAuctionDataDic() ?? []).Values
        .Select(row => (Row: row, Item: DataManager.Instance.GetItemData(row.itemId)))
        .Where(offer => offer.Item is not null)
        .ToLookup(offer => Localization.Get(offer.Item!.itemName)!, offer => offer.Row);
}
