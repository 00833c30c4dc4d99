namespace VYRClient;

/// <summary>The window for buying from a merchant: the items, the basket and the bag.</summary>
public partial class WindowNpcShop : MerchantWindow
{
    UIShop uiShop = null!;

    protected override string BagPath => UIName.POPUP_INVENTORY_SHOP_BUY;

    /// <summary>Opens a shop. Requests its items if the client does not have them yet.</summary>
    public static void OpenShop(int shopGroup, int npcZId)
    {
        var window = UIManager.Open<WindowNpcShop>();
        if (window == null)
            return;
        window.npczid = npcZId;
        window.ChangeShopTab(shopGroup);
        if (!ShopManager.instance.IsHaveShopItems(shopGroup))
            ZonePacketHandler.SendShopItemList(shopGroup);
    }

    public ListCardNpcShop? GetListCardNpcShop(int itemId) => uiShop.GetCardNpcShop(itemId);
    public void OnBtnCancel() => uiShop.OnBtnCancel();
    public void RefreshShopList() => uiShop.SetShopItemList(shopGroup);

    public void BuySuccess()
    {
        uiShop.BuySuccess();
        Refresh();
    }

    public override void ChangeShopTab(int group)
    {
        base.ChangeShopTab(group);
        RefreshShopList();
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy)
            RefreshShopList();
        base.Refresh();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_cancel")
            OnBtnCancel();
        else if (type == UIEventType.Click && key == "btn_buy")
            uiShop.OnBtnBuy();
    }

    protected override void OnInit()
    {
        base.OnInit();
        uiShop = Object.GetOrAddComponent<UIShop>();
        uiShop.window = this;
    }
}
