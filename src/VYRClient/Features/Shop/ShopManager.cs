using VYRShareLib;

namespace VYRClient;

/// <summary>What the merchants of the zones sell, and how much of it the character has bought.</summary>
public partial class ShopManager : iContents
{
    /// <summary>Its tax lies on all that merchants and the auction house sell.</summary>
    public const int TaxingCastle = 1;

    internal const int NoDailyLimit = -1;

    readonly Dictionary<int, List<ShopItem>> mapShop = [];

    public static ShopManager instance => ContentsManager.Get<ShopManager>(eContentsType.Shop)!;
    public static int TaxRate => SiegeManager.instance.GetTaxRate(TaxingCastle);

    /// <summary>When the counts of each shop begin anew, in the server's time.</summary>
    public Dictionary<int, DateTime> NextRefreshTime { get; } = [];

    public static ShopItemData? RowOf(ShopItem offer) => DataManager.Instance.loaderShopItem.GetShopItemData(offer.shopGroup, offer.shopId);
    public static long PriceOf(ShopItemData row) => (long)row.buyPrice + row.GetTaxPrice(TaxRate);
    public static int ShopItemListCompareFunc(ShopItem a, ShopItem b) => a.itemId.CompareTo(b.itemId);

    /// <summary>A copy, which the caller may change.</summary>
    public List<ShopItem> GetShop(int shopGroup) => [.. mapShop.GetValueOrDefault(shopGroup) ?? []];

    public bool IsHaveShopItems(int shopGroup) => mapShop.ContainsKey(shopGroup);
    public bool IsExistShopList(int shopGroup) => IsHaveShopItems(shopGroup);
    public void AddItem(int shopGroup, List<ShopItem> items) => mapShop[shopGroup] = items;
    public TimeSpan GetShopRefreshRemainTime(int shopGroup) => GameManager.Instance.GetRemainClientTimeSpan(NextRefreshTime.GetValueOrDefault(shopGroup));

    /// <summary>The first offer of a type of item; -1 without one.</summary>
    public int GetShopItemSlot(int shopGroup, eItemType itemType, out ShopItem? shopItem)
    {
        shopItem = GetShop(shopGroup).Find(offer => RowOf(offer) is { } row && DataManager.Instance.GetItemData(row.itemID)?.itemType == itemType);
        return shopItem?.shopId ?? -1;
    }

    public void AddAlarm(Item item)
    {
        if (item.itemId != 0)
            AlarmManager.instance.AddAlarm(new(AlarmManager.eAlarmType.ItemGain, item.mId, item.count, item, popupOpen: true));
    }

    public void ClearData()
    {
        mapShop.Clear();
        NextRefreshTime.Clear();
    }

    public void ProcessPacket_ItemList(SC_ShopItemList recv)
    {
        recv.items.Sort(ShopItemListCompareFunc);
        AddItem(recv.shopGroup, recv.items);
        NextRefreshTime[recv.shopGroup] = recv.nextRefreshTime;
        if (UIManager.Open<WindowNpcShop>() is { } window)
            window.ChangeShopTab(recv.shopGroup);
    }

    public void ProcessPacket_ShopBuy(SC_ShopBuy recv)
    {
        foreach (var bought in recv.buyItems.Values)
            EventManager.BuyItemFromShopEvent(recv.shopGroup, bought.itemId, bought.count);
        AddItem(recv.shopGroup, recv.items);
        NextRefreshTime[recv.shopGroup] = recv.nextRefreshTime;
        if (UIManager.Find<WindowNpcShop>() is { } window)
            window.BuySuccess();
        PopupBuyResult.ShowNPCShopResult([.. recv.buyItems.Values], PopupBuyResult.UsualSeconds);
    }
}
