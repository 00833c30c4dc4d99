/*
 * Shows a confirmation popup for adding one step of slots to the backpack or the warehouse. Offer
 * checks whether the extension is allowed, opens the popup and passes the type to SetExtendType,
 * which stores it and fills the labels. OnUIEvent later uses the stored type to choose what the OK
 * button does. For the backpack, OK repeats the check and sends a request; for the warehouse, it
 * only shows a toast.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Offers more slots for the backpack or the warehouse. Only those for the backpack can be bought.</summary>
public class PopupInventoryExtend : UIPopup2
{
    public enum eExtendType { None, BackPack, WareHouse }

    const int FirstBagSize = 100, SlotsPerStep = 20;

    eExtendType extendType;

    /// <summary>
    /// Needs a current character; without one, the size calculations below throw.
    /// </summary>
    static UserCharacter Character => AccountInfo.Instance.GetCurrentCharaceter()!;

    /// <summary>Opens the popup. If no extension is possible, shows the reason instead.</summary>
    public static void Offer(eExtendType type)
    {
        // The check comes first, so a refused offer shows only its toast and the popup is not
        // opened.
        if (CanExtend(type) && UIManager.Open<PopupInventoryExtend>() is { } popup)
            popup.SetExtendType(type);
    }

    /// <summary>Returns the size of the backpack without the slots from tickets.</summary>
    public static int GetBagSizeExceptSpaceByExtendTicket() => FirstBagSize + SlotsPerStep * Character.bagExtendStep;
    /// <summary>
    /// The slots beyond the base size and the steps. With bagSize 200 and bagExtendStep 3, this is
    /// 200 - (100 + 20 * 3) = 40.
    /// </summary>
    public static int GetExtendBagSizeByTicket() => Character.bagSize - GetBagSizeExceptSpaceByExtendTicket();
    public static int GetMaxExtendBagSizeByTicket() => DataManager.Instance.GetConfigConstatant().bagExtendTicketCount;

    public void SetExtendType(eExtendType type)
    {
        // Stored because the OK button arrives later as a separate event, which carries no extend
        // type.
        extendType = type;
        if (type == eExtendType.BackPack)
            RefreshInfo_BackPack();
        else if (type == eExtendType.WareHouse)
            RefreshInfo_WareHouse();
        else
            Hide();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "btn_close" or "btn_cancel")
            OnBtnClose();
        else if (key == "btn_ok" && extendType == eExtendType.BackPack)
            OnBtnOk_BackPack();
        else if (key == "btn_ok" && extendType == eExtendType.WareHouse)
            OnBtnOk_WareHouse();
    }

    /// <summary>Whether the current size and the player's cash allow an extension. Shows the reason if not.</summary>
    static bool CanExtend(eExtendType type)
    {
        string errMsg;
        // Any type other than BackPack, even None, is checked as the warehouse.
        var isAllowed = type == eExtendType.BackPack
            ? InventoryManager.instance.IsCanExtendInventory(out errMsg)
            : InventoryManager.instance.IsCanExtendWareHouse(out errMsg);
        if (!isAllowed)
            Toast.Show(errMsg);
        return isAllowed;
    }

    void RefreshInfo_BackPack()
    {
        var largestSize = FirstBagSize + SlotsPerStep * InventoryManager.LastBagExtendStep;
        Fill("UIInventoryMsgExpanded", GetBagSizeExceptSpaceByExtendTicket(), Localization.Format("UIInventory_ExpandPopupText1", largestSize),
            InventoryManager.instance.GetBackPackExtendCost());
        UpdateLabelExtendInfoByTicket(showing: true);
    }

    void RefreshInfo_WareHouse()
    {
        var limit = Localization.Format("UIWarehouseMsgExpandedConfirm", InventoryManager.LargestWareHouse);
        Fill("UIWarehouseMsgExpanded", AccountInfo.Instance.userInfo!.wareHouseSize, limit, InventoryManager.instance.GetWareHouseExtendCost());
        UpdateLabelExtendInfoByTicket(showing: false);
    }

    void Fill(string title, int size, string limit, int price)
    {
        SetLabelFromLocalize("lbl_title", title);
        SetLabel("lbl_beforeCount_except_by_extend_ticket", $"{size}");
        // Previews exactly one step. A backpack at step 3 shows 160 before and 180 after, both
        // without the ticket slots.
        SetLabel("lbl_afterCount", $"{size + SlotsPerStep}");
        SetLabel("lbl_desc", limit);
        SetLabel("lbl_price", $"{price:#,0}");
    }

    void UpdateLabelExtendInfoByTicket(bool showing)
    {
        // The ticket count applies only to the backpack, so the warehouse hides the label and
        // leaves its text unchanged.
        SetVisible("lbl_extend_info_by_ticket", showing);
        if (showing)
            SetLabel("lbl_extend_info_by_ticket", $"+({GetExtendBagSizeByTicket()}/{GetMaxExtendBagSizeByTicket()})");
    }

    void OnBtnClose() => Hide();

    void OnBtnOk_BackPack()
    {
        // Checks again, because the size or the cash can change while the popup is open.
        if (!CanExtend(eExtendType.BackPack))
            return;
        ZonePacketHandler.SendBackpackExtend();
        Hide();
    }

    /// <summary>Shows that the warehouse cannot be extended, because the protocol has no request for it.</summary>
    void OnBtnOk_WareHouse()
    {
        Toast.Say("UIWarehouseNoExpanded");
        Hide();
    }
}
