namespace VYRClient;

/// <summary>Asks the player to confirm the price for more time in a dungeon.</summary>
public class PopupDungeonPrice : UIPopup3
{
    Action? _onActionOk;

    public static void Show(int itemID, int itemCount, Action? onOk)
    {
        var popup = UIManager.Open<PopupDungeonPrice>()!;
        popup._onActionOk = onOk;
        popup.ShowInSlot("itemIcon", UITables.ItemData(itemID), count: 0); // 0 shows no number
        popup.SetLabel("lbl_item", UITables.ItemData(itemID) is { } item ? ItemUtil.GetItemName(item) : "");
        popup.SetLabel("la_price4", itemCount.ToStringCurrency());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Does not check for double clicks, because the first click already deletes the popup.
        if (key == "bt_Ok4")
            _onActionOk?.Invoke();
        if (key is "bt_Ok4" or "bt_Cancel4" or "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }

    protected override void OnInit() => _onActionOk = null;
}
