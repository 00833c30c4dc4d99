using VYRShareLib;

namespace VYRClient;

/// <summary>Asks for confirmation before the player takes purchased items from the mail box.</summary>
public class PopupResultConfirm : UIPopup1
{
    /// <summary>Whether the player takes items from the mails of the open tab, instead of the checked mails.</summary>
    bool allTake;

    public void SetStatus(WindowMailBox.eMailReceiveType type)
    {
        allTake = type == WindowMailBox.eMailReceiveType.Total;
        SetVisible("obj_oneTake", !allTake);
        SetVisible("obj_allTake", allTake);
    }

    /// <summary>Shows the item of a single mail. Call this method once, because it adds a card.</summary>
    public void SetItem(int itemId)
    {
        if (itemId == 0 || DataManager.Instance.GetItemData(itemId) is not { } row)
            return;
        CardItem.CreateItemCard(GetUIEventObject("obj_slot")!.Object)!.ShowItem(row, count: 0); // 0 shows no count
        SetLabel("lbl_itemName", ItemUtil.GetItemName(row));
    }

    public void OnBtnClose() => UIManager.Instance.DeleteUI(ID);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key is not ("btn_ok" or "btn_cancel" or "btn_close"))
            return;
        if (key == "btn_ok" && UIManager.Find<WindowMailBox>() is { } window)
            window.ReceiveItem(allTake ? WindowMailBox.eMailReceiveType.Total : WindowMailBox.eMailReceiveType.Select);
        OnBtnClose();
    }
}
