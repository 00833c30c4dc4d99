using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the bag's buttons, and the modes that hide them.
public partial class PopupInventory
{
    /// <summary>Minimum seconds between two uses of the button that combines stacks.</summary>
    const int REFRESH_TIME = 10;
    const float EquipSeconds = 1;

    static readonly string[] ActionKeys = [ButtonSalvageUIObjectKey, "obj_btnuse", "obj_btnequip", ButtonDefailInfoUIObjectKey, "obj_btnGroup", "obj_expend"];

    /// <summary><see cref="Clock.Time"/> when the player last combined stacks with the button; 0 before the first time.</summary>
    float combineTime;

    /// <summary><see cref="Clock.Time"/> of the last request to equip or unequip an item; 0 for none.</summary>
    float fEquipCoolTime;

    Coroutine? coRefreshSortTime;

    /// <summary>Whether the player's character is missing or dead. If dead, shows a toast that the action is impossible.</summary>
    public static bool IsOwnCharacterDead => UIZoneHUD.GetInstance() is { } hud && hud.CheckCharacterDead();

    bool IsCombineCooling => combineTime != 0 && Clock.Time < combineTime + REFRESH_TIME;

    public virtual void RefreshBtnState()
    {
        // Null if no item is selected, or if the bag no longer lists the selected item.
        var item = SelectedItem is null ? null : GetItem_byItemMId(SelectedItem.mId);
        var isWorn = item is not null && Inventory.IsEquipedItem(item.mId);
        SetVisible("obj_btnequip", Inventory.IsCanEquip(item));
        SetVisible("btn_equip", !isWorn);
        SetVisible("btn_unequip", isWorn);
        SetVisible("obj_btnuse", item?.itemData is { } row && (row.IsUseItem() || row.IsCraftItem()));
        SetVisible(ButtonDefailInfoUIObjectKey, item is not null);
        var canExtend = AccountInfo.Instance.GetCurrentCharaceter() is not null && Inventory.IsCanExtendInventory(out _);
        SetVisible("btn_extend", canExtend);
        SetVisible("btn_extend_disable", !canExtend);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            // btn_extend_disable replaces btn_extend while the bag cannot be extended. OnBtnExtend then shows the reason.
            case "btn_extend" or "btn_extend_disable": OnBtnExtend(); break;
            case "btn_equip": OnBtnEquip(); break;
            case "btn_unequip": OnBtnUnEquip(); break;
            case "btn_use": OnBtnUse(); break;
            case ButtonDefailInfoUIObjectKey: OnBtnDetailInfo(); break;
            case ButtonSalvageUIObjectKey: OnBtnSalvage(); break;
            case BtnClose: OnBtnClose(); break;
            case BtnGuideUIEventKey: OnBtnGuide(); break;
            case "btn_combine": OnBtnCombine(); break;
        }
        HideTooltips(); // not the popup that OnBtnDetailInfo has opened
    }

    public virtual void OnBtnClose() => Hide();

    public virtual void OnBtnGuide() => WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), _webGuideType);
    public bool IsEquipCoolTimeEnd() => fEquipCoolTime == 0 || Clock.Time - fEquipCoolTime >= EquipSeconds;
    public void SetEquipCoolTime() => fEquipCoolTime = Clock.Time;
    public void OnBtnEquip() => ChangeGear(Inventory.EquipItem);
    public void OnBtnUnEquip() => ChangeGear(Inventory.UnEquipItem);

    public void OnBtnUse()
    {
        if (!IsOwnCharacterDead)
            Inventory.UseItem(SelectedItem, target_zId: 0, is_auto_use: false);
    }

    public void OnBtnDetailInfo()
    {
        if (SelectedItem is not null)
            ShowItemDetailPopup(SelectedItem);
    }

    public void OnBtnSalvage()
    {
        Hide();
        UIManager.Open<PopupInventorySalvage>();
    }

    public void OnBtnExtend() => PopupInventoryExtend.Offer(PopupInventoryExtend.eExtendType.BackPack);

    /// <summary>Requests to combine stacks of the same item, and marks all items as seen. Shows a toast during the cooldown.</summary>
    public void OnBtnCombine()
    {
        if (IsCombineCooling)
        {
            Toast.Say("UIInvenSortingCoolTime");
            return;
        }
        Inventory.ClearNewItem();
        ZonePacketHandler.SendItemCombine();
        combineTime = Clock.Time;
        RestartCombineCountdown();
    }

    /// <summary>Hides the bag's buttons, and its background because the shop has one. Shows both again if <paramref name="on"/> is false.</summary>
    public void SetShopMode(bool on)
    {
        SetTradeMode(on);
        SetVisible("spr_bg", !on);
    }

    /// <summary>Hides the bag's own buttons, or shows them again if <paramref name="on"/> is false.</summary>
    public void SetTradeMode(bool on)
    {
        HideActions(on);
        SetVisible(BtnClose, !on);
        isUseTooltipBoxCol = on;
    }

    /// <summary>Turns the mode for filling quick slots on or off.</summary>
    public void QuickSlotMode(bool on)
    {
        HideActions(on);
        isShowTooltip = !on;
    }

    /// <summary>Hides the action buttons and turns off long presses and second clicks, or turns all of them on again.</summary>
    void HideActions(bool isHidden)
    {
        foreach (var key in ActionKeys)
            SetVisible(key, !isHidden);
        SetVisible(BtnGuideUIEventKey, !isHidden && WebGuide.HasURL(_webGuideType));
        isLongClick = !isHidden;
        is2Touch = !isHidden;
    }

    /// <summary>Equips or unequips the selected item.</summary>
    /// <param name="sendRequest">requests the change from the server</param>
    void ChangeGear(Action<Item> sendRequest)
    {
        if (SelectedItem is null || !IsEquipCoolTimeEnd() || IsOwnCharacterDead)
            return;
        sendRequest(SelectedItem);
        // Starts a short cooldown. Otherwise, a double click could undo the change.
        SetEquipCoolTime();
    }

    void RestartCombineCountdown()
    {
        coRefreshSortTime?.Stop();
        coRefreshSortTime = Object.ActiveInHierarchy ? StartCoroutine(CoRefreshCombineTime()) : null;
    }

    IEnumerator CoRefreshCombineTime()
    {
        while (IsCombineCooling)
        {
            SetLabel("lbl_refresh", $"{REFRESH_TIME - (int)(Clock.Time - combineTime)}");
            yield return Waiters.Seconds(1);
        }
        ShowCombineLabel();
    }

    void ShowCombineLabel() => SetLabelFromLocalize("lbl_refresh", "UI_Inven_Button_List");
}
