using VYRShareLib;

namespace VYRClient;

/// <summary>The window for selling to a merchant: the list of items to sell, and the bag.</summary>
public partial class WindowNpcShopSell : MerchantWindow
{
    UIShopSell? uiShopSell;

    protected override string BagPath => UIName.POPUP_INVENTORY_SHOP_SELL;

    public static void OpenShop(int shopGroup, int npcZId)
    {
        var window = UIManager.Open<WindowNpcShopSell>();
        if (window == null)
            return;
        window.npczid = npcZId;
        window.ChangeShopTab(shopGroup);
    }

    public bool IsSelectedItem(int item_mId) => uiShopSell != null && uiShopSell.IsSelectedItem(item_mId);

    public void AddItem(Item item)
    {
        if (item.GetItemData()?.stackType == eItemStackType.Stackable && item.count > 1)
            PopupNumberPad.ShowPad(item.count, count => OnNumberPad_AddItem(item, count));
        else
            OnNumberPad_AddItem(item, item.count);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        uiShopSell!.RefreshInfo();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_cancel")
            uiShopSell!.OnBtnCancel();
        else if (type == UIEventType.Click && key == "btn_sell")
            uiShopSell!.OnBtnSell();
    }

    protected override void OnInit()
    {
        uiShopSell = Object.GetOrAddComponent<UIShopSell>();
        uiShopSell.window = this;
        base.OnInit();
    }

    void OnNumberPad_AddItem(Item selectedItem, long count)
    {
        if (count < 1 || uiShopSell == null || IsSelectedItem(selectedItem.mId))
            return;
        uiShopSell.AddSelectedItem(selectedItem.mId, selectedItem.itemId, count);
        uiShopSell.RefreshInfo();
    }
}
