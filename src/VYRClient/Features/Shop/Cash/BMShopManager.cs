using VYRShareLib;

namespace VYRClient;

/// <summary>The products of the cash shop by tab, and which of them are available to the player.</summary>
public partial class BMShopManager : iContents
{
    readonly Dictionary<int, List<BMItem>> bmItems = [];
    /// <summary>Whether the HUD and the menu mark new products. False after a visit to the shop.</summary>
    bool _isCheckNewItem = true;

    public static BMShopManager instance => ContentsManager.Get<BMShopManager>(eContentsType.BMShop)!;
    public static LoaderBMData Table => DataManager.Instance.loaderBMData;

    public eUserAttendanceState BMUserState { get; set; }
    public int BMUserServerGroup { get; set; }

    public void SetBMUserInfo(eUserAttendanceState userState, int serverGroupId)
    {
        BMUserState = userState;
        BMUserServerGroup = serverGroupId;
    }

    public void SetBMItems(int type, List<BMItem> items) => bmItems[type] = items;
    public List<BMItem> GetBMItems(int type) => bmItems.GetValueOrDefault(type) ?? [];
    public bool IsHaveBMItems(int type) => GetBMItems(type).Count > 0;
    public void RemoveBMItems(int type) => bmItems.Remove(type);
    public void AllClearBMItems() => bmItems.Clear();
    public BMItem? GetBMItem(int type, int bmId) => GetBMItems(type).Find(item => item.type == type && item.bmId == bmId);

    public bool CheckBMUserType(BMData row) => row.CheckTargetUser(BMUserState) && row.CheckTargetServerGroupId(BMUserServerGroup);
    public bool CheckAvailableBMType_BMUserState(int type) => Table.GetBMItemDict(type)?.Values.Any(row => row.productShow != 0 && CheckBMUserType(row)) == true;

    /// <param name="type">type of product; -1 for any</param>
    /// <param name="onlyBeforeVisit">true to ignore new products once the player has visited the shop; false to always count them</param>
    public bool IsHaveNew(int type, bool onlyBeforeVisit)
    {
        if (onlyBeforeVisit && !_isCheckNewItem)
            return false;
        return Table?.GetBMTypeDict()?.Keys.Any(each => (type == -1 || type == each) && HasNewProduct(each)) == true;
    }

    /// <summary>Removes the marks for new products from the HUD and the menu.</summary>
    public void TurnOffCheckNewItem()
    {
        _isCheckNewItem = false;
        if (UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.RefreshBadge_Dashboard_BMShop();
        if (UIManager.Find<WidgetMenu>() is { } menu)
            menu.UpdateBtnBmShopBadge();
    }

    /// <summary>Returns the remaining cooldown of a product.</summary>
    public TimeSpan GetRemainBuyDate(int type, BMItem item)
    {
        var seconds = Table.GetBMData(type, item.bmId)?.buyCoolDown ?? 0;
        return seconds > 0 ? GameManager.Instance.GetRemainClientTimeSpan(item.buyDate, TimeSpan.FromSeconds(seconds)) : TimeSpan.Zero;
    }

    static bool HasNewProduct(int type) => Table.GetBMItemDict(type)!.Values.Any(row => row.newProduct == 1);
}
