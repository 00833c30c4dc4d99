using VYRShareLib;

namespace VYRClient;

/// <summary>The items that merchants sell, and how much of each daily limit the character has used.</summary>
public partial class ShopManager : iContents
{
    /// <summary>Id of the castle whose tax applies to merchants and the auction house.</summary>
    public const int TaxingCastle = 1;

    /// <summary>The <see cref="ShopItemData.dailyCount"/> of items without a limit.</summary>
    internal const int NoDailyLimit = -1;

    readonly Dictionary<int, List<ShopItem>> mapShop = [];

    public static ShopManager instance => ContentsManager.Get<ShopManager>(eContentsType.Shop)!;
    public static int TaxRate => SiegeManager.instance.GetTaxRate(TaxingCastle);

    /// <summary>Server time at which the purchase counts of each shop are reset.</summary>
    public Dictionary<int, DateTime> NextRefreshTime { get; } = [];

    public static ShopItemData? RowOf(ShopItem offer) => DataManager.Instance.loaderShopItem.GetShopItemData(offer.shopGroup, offer.shopId);
    public static long PriceOf(ShopItemData row) => (long)row.buyPrice + row.GetTaxPrice(TaxRate);
    public static int ShopItemListCompareFunc(ShopItem a, ShopItem b) => a.itemId.CompareTo(b.itemId);

    /// <summary>Returns a copy of a shop's list, which the caller can change.</summary>
    public List<ShopItem> GetShop(int shopGroup) => [.. mapShop.GetValueOrDefault(shopGroup) ?? []];

    public bool IsHaveShopItems(int shopGroup) => mapShop.ContainsKey(shopGroup);
    [PublicAPI] public bool IsExistShopList(int shopGroup) => IsHaveShopItems(shopGroup);
    public void AddItem(int shopGroup, List<ShopItem> items) => mapShop[shopGroup] = items;
    public TimeSpan GetShopRefreshRemainTime(int shopGroup) => GameManager.Instance.GetRemainClientTimeSpan(NextRefreshTime.GetValueOrDefault(shopGroup));

    /// <summary>Returns the <c>shopId</c> of the shop's first item of type <paramref name="itemType"/>, or -1 if it has none.</summary>
    [PublicAPI]
    public int GetShopItemSlot(int shopGroup, eItemType itemType, out ShopItem? shopItem)
    {
        shopItem = GetShop(shopGroup).Find(offer => RowOf(offer) is { } row && DataManager.Instance.GetItemData(row.itemID)?.itemType == itemType);
        return shopItem?.shopId ?? -1;
    }

    [PublicAPI]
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
