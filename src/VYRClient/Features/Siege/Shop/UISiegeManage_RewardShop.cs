using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The shop for the guild that owns the castle, with a list of past purchases.</summary>
public class UISiegeManage_RewardShop : SiegeTab
{
    Button _btnRefresh = null!;
    UIReuseGrid gridReuse = null!;
    Coroutine? _coRefreshUI;
    List<SiegeRewardShopItem> _itemList = [];
    PopupSiegeShopBuy? _buyPopup;
    int _currentCastleId = 1, _cur = 1, _max = 1;

    public static SiegeRewardShopTable? RowOf(int castleId, int shopId) => DataManager.Instance.loaderSiegeRewardShop.GetSiegeRewardShopTable(castleId, shopId);

    public static bool UpdateShopInfo(bool bForce)
    {
        var isCoolingDown = !Sieges.TimeInfo.IsSiegeShopTime(); // always false, because nothing starts this cooldown
        if (Sieges.MyCastleID < 1 || (!bForce && isCoolingDown))
            return false;
        ZonePacketHandler.Send_CS_SIEGE_SHOP_INFO(Sieges.MyCastleID);
        return true;
    }

    /// <summary>Requests the first page of past purchases. False if no request was sent.</summary>
    /// <param name="bForce">true to ignore the cooldown since the last request, false to send nothing during it</param>
    public static bool UpdateReceptInfo(bool bForce)
    {
        var isCoolingDown = !Sieges.TimeInfo.IsReceiptTime();
        if (Sieges.MyCastleID < 1 || (!bForce && isCoolingDown))
            return false;
        // Starts the cooldown of this request.
        Sieges.TimeInfo.SetReceiptTime();
        ZonePacketHandler.Send_CS_SIEGE_REWARD_SHOP_HISTORY(Sieges.MyCastleID, page: 1);
        return true;
    }

    public static bool GetEnableUIContodion() => Sieges.IsSiegeOwnerMember && !Sieges.IsBesieged(Sieges.MyCastleID);

    public static int GetReceiptCount() => Sieges.GetSiegeReceiptCount();

    public override void InitUI(UIBase parents)
    {
        base.InitUI(parents);
        _btnRefresh = Child<Button>("btn_shoprefresh");
        gridReuse = Child<UIReuseGrid>("grid_buylist");
        SetLockText();
    }

    public override void OnEnableUI()
    {
        if (_buyPopup == null)
            _buyPopup = UIManager.Instance.CreateUI<PopupSiegeShopBuy>();
        var isOpen = GetEnableUIContodion();
        if (isOpen)
            RequestAll();
    }

    public override void OnDisableUI()
    {
        if (FrameLoop.IsQuitting || !UIManager.IsInstall)
            return;
        if (_buyPopup != null)
            UIManager.Instance.DeleteUI(_buyPopup.ID);
        _buyPopup = null;
        UIManager.Delete<PopupSiegeShopDetailInfo>();
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        SetLockText();
        var isOpen = GetEnableUIContodion();
        if (!isOpen)
            return;
        _currentCastleId = Sieges.MyCastleID;
        SetReceiptList();
        SetShopList();
    }

    protected override void OnClick(string key)
    {
        if (Sieges.MyCastleID < 1)
            return;
        if (key == "btn_shoprefresh" && _btnRefresh.IsEnabled)
            RequestAll();
        else if (key == "btn_shopprev" && _cur > 1)
            ZonePacketHandler.Send_CS_SIEGE_REWARD_SHOP_HISTORY(Sieges.MyCastleID, page: _cur - 1);
        else if (key == "btn_shopnext" && _cur < _max)
            ZonePacketHandler.Send_CS_SIEGE_REWARD_SHOP_HISTORY(Sieges.MyCastleID, page: _cur + 1);
    }

    /// <summary>Shows the shop, or the reason why it is closed.</summary>
    void SetLockText()
    {
        var isOpen = GetEnableUIContodion();
        Host.SetVisible("obj_rewardpanel", isOpen);
        Host.SetVisible("obj_rewardlock", !isOpen);
        Host.SetLabelFromLocalize("lbl_lockrewardshop", Sieges.IsBesieged(Sieges.MyCastleID) ? "UI_Siege_Castle_not_use_reward" : "UI_Siege_Castle_not_use_msg1");
    }

    static void RequestAll()
    {
        UpdateReceptInfo(bForce: true);
        UpdateShopInfo(bForce: true);
    }

    void SetReceiptList()
    {
        Host.SetLabel("lbl_shopnum", "0/0");
        // Checks whether the grid shows old purchases, which stay there even if the new list is empty.
        var wasEverFilled = gridReuse.GetDataCount is not null;
        Host.SetVisible("obj_noreceipt", GetReceiptCount() == 0 && !wasEverFilled);
        if (Sieges.GetSiegeReceipt() is not { _lstReceiptData.Count: > 0 } page)
            return;
        _cur = page._pageNum;
        _max = page._totalPageNum;
        Host.SetLabel("lbl_shopnum", $"{_cur}/{_max}");
        FillReuseGrid<CardSiegeRewardReceipt>(gridReuse, GetReceiptCount, card => card.EventUpdateData = OnUpdateReceiptData);
        RefreshBuyList();
        StopCoroutine(_coRefreshUI);
        _coRefreshUI = StartCoroutine(CoUpdateRefreshBudButtonLabel()); // disables the refresh button until its cooldown is over
    }

    void RefreshBuyList() => gridReuse.ShowFromTop();

    void OnUpdateReceiptData(CardSiegeRewardReceipt card, int index)
    {
        if (Sieges.GetSiegeReceipt()?._lstReceiptData.ElementAtOrDefault(index) is { } receipt)
            card.SetDataInfo(receipt, _currentCastleId);
    }

    /// <summary>Disables the refresh button until the purchase history can be requested again, and shows the remaining seconds.</summary>
    IEnumerator CoUpdateRefreshBudButtonLabel()
    {
        _btnRefresh.IsEnabled = false;
        // Counts down to LastRefreshShopReceiptime. Despite its name, it is the time of the next possible request.
        yield return CountDown(Child<Label>("lbl_refresh"), allowedAt: static () => Sieges.TimeInfo.LastRefreshShopReceiptime);
        _btnRefresh.IsEnabled = true;
    }

    void SetShopList()
    {
        if (!Sieges.ResourceInfo._dicRewardShopItemList.TryGetValue(_currentCastleId, out var items))
            return;
        var known = items.Where(item => RowOf(_currentCastleId, item.siegeRewardShopId) is not null);
        _itemList = [.. known.OrderBy(item => RowOf(_currentCastleId, item.siegeRewardShopId)!.order)];
        MakeScrollView();
    }

    void MakeScrollView()
    {
        CardGrid.Fill(Child<Grid>("obj_grid2"), _itemList.Count, nameof(CardSiegeShop), CardSiegeShop.CreateCard, (card, i) => RefreshItemSlot(card, _itemList[i]));
        Child<ScrollView>("obj_shopscroll").ResetPosition();
    }

    void RefreshItemSlot(CardSiegeShop card, SiegeRewardShopItem item)
    {
        card._currentCastle = _currentCastleId;
        card.RewardItem = item;
        card.EventSelect = OnSelectItemCard;
    }

    static void OnSelectItemCard(UICard card) => ((CardSiegeShop)card).OnBtnDetailInfo();
}
