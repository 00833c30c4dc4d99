using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A quick slot. Requests each change from the server, and shows it when the server replies.</summary>
public class CardHudQuickSlot : UICard
{
    const int constItemDisplayMaxCount = 99999;

    static readonly string[] Effects = ["eff_potion", "eff_racedmgbullet_toggle", "eff_potion_toggle"];

    /// <summary>Number of the slot, from 1 to 12.</summary>
    public int slotIndex;

    QuickSlot quickSlot = new();
    Item? equipedItem;
    UICoolDown uiCoolDown = null!;
    bool isEdit;

    /// <summary>Whether the next click assigns the selected inventory item to the slot. Set by <see cref="Ready"/>.</summary>
    bool isReady;

    /// <summary>Table row of the slot's item; null if its automatic use is off or not allowed.</summary>
    public ItemData? AutoRow
    {
        get
        {
            if (!quickSlot.isOn || equipedItem?.itemData is not { isAutoUse: 1 } row)
                return null;
            return InventoryManager.IsForHigherLevels(row) ? null : row;
        }
    }

    static InventoryManager Inventory => InventoryManager.instance;
    static bool IsPlayerAlive => ZonePlayer.OwnCharacter is { } own && !own.GetCharacterAi().IsDead();

    public static CardHudQuickSlot CreateQuickSlotCard(SceneObject parent) => CardGrid.Show<CardHudQuickSlot>(parent);

    [PublicAPI]
    public static void OpenTeleportUI(int item_mId)
    {
        if (UIManager.Open<PopupMemory>() is { } popup)
            popup.useItem_mId = item_mId;
    }

    [PublicAPI] public QuickSlot GetQuickSlot() => quickSlot;

    public Item? GetItem() => equipedItem;

    public void SetQuickSlot(QuickSlot? slot, UICoolDown.CoolTimeEndDelegate coolTimeEnd)
    {
        quickSlot = slot ?? new QuickSlot();
        uiCoolDown.CoolTimeEnd = coolTimeEnd;
        var isOwned = Inventory.GetItem(quickSlot.mId, out var item) || Inventory.GetItem(quickSlot.mId, out item, eInventoryType.Equip);
        SetItem(isOwned ? item : null);
        StartCoolTime();
        Ready(takesSelectedItem: false); // the next click no longer assigns an item
    }

    public void SetItem(Item? item)
    {
        equipedItem = item is { count: > 0, itemData.isQuickSlotUse: 1 } ? item : null;
        if (equipedItem?.itemData is not { isAutoUse: 1 })
            quickSlot.isOn = false;
        SetToggleState();
        RefreshItemInfo();
    }

    public void RefreshItemInfo()
    {
        var row = equipedItem?.itemData;
        SetVisible("tex_icon", row is not null);
        SetVisible("spr_plus", row is null);
        ShowBackground();
        var isCounted = row is not null && !row.IsEquip() && !row.IsShard();
        SetLabel("lbl_count", isCounted ? CountText(equipedItem!) : "");
        if (row is not null)
            SetTexture("tex_icon", ItemUtil.GetIconPath(row));
    }

    /// <summary>Sets whether the next click assigns the item that is selected in the inventory to this slot.</summary>
    public void Ready(bool takesSelectedItem)
    {
        isReady = takesSelectedItem;
        SetVisible("spr_editSlot", takesSelectedItem);
    }

    public void EditMode(bool edit)
    {
        isEdit = edit;
        ShowBackground();
        SetToggleState();
        if (!edit)
            Ready(takesSelectedItem: false); // the next click no longer assigns an item
    }

    /// <param name="number">the key that uses the slot</param>
    public void ShowKey(int number) => SetLabel("lbl_key", $"{number}");

    /// <summary>Uses the item. For race damage bullets, switches the slot on or off instead.</summary>
    public void UseItem(bool isAutoUse)
    {
        if (equipedItem?.itemData is not { } row || !IsPlayerAlive)
            return;
        if (row.IsRaceDmgBullet())
            SendOnOffToggle(!quickSlot.isOn);
        else
            Inventory.UseItem(equipedItem, target_zId: 0, isAutoUse);
    }

    /// <summary>Updates the slot after a use. Another stack of the item replaces a used-up one.</summary>
    /// <param name="lastUseCoolTime">end of the cooldown that the use has started, in seconds of <see cref="Clock.RealTime"/>; 0 for no cooldown</param>
    public void UseItemFromServer(Item? item, float lastUseCoolTime)
    {
        if (Object.ActiveInHierarchy)
            this.Flash("eff_potion");
        if (item is not null || equipedItem is null)
        {
            SetItem(item);
            StartCoolTime();
        }
        else if (StacksOf(equipedItem).MinBy(stack => stack.count) is { itemData.stackType: eItemStackType.Stackable } next)
        {
            next.coolTimeEnd = lastUseCoolTime;
            SendSlot(next, quickSlot.isOn);
        }
        else
        {
            SendClear(slotIndex);
        }
    }

    public void StartCoolTime()
    {
        var left = equipedItem?.GetShownCoolTime() ?? 0;
        uiCoolDown.OnReset();
        uiCoolDown.Object.SetActive(left > 0);
        if (equipedItem is not null && left > 0)
            uiCoolDown.StartCooldown(equipedItem.GetCoolTime(), left, equipedItem.itemId);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (!quickSlot.isOn)
            ClearEffect();
        // Updates the displayed cooldown, which stands still while the slot is hidden.
        StartCoolTime();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_click")
            OnBtnClick();
    }

    protected override void OnInit()
    {
        uiCoolDown = GetUIEventObjectMust<UICoolDown>("obj_cooldown");
        SetItem(null);
    }

    /// <summary>Returns the first active quick slot with an item of this type.</summary>
    static QuickSlot? GetSameItemTypeOn(eItemType itemType) => QuickSlotManager.instance.GetQuickSlot_byItemType(itemType).Find(slot => slot.isOn);

    /// <summary>Clears the slot that already contains the item.</summary>
    static void SendSameItemRemove(int itemId)
    {
        if (QuickSlotManager.instance.GetQuickSlot_byItemId(itemId) is { } holder)
            SendClear(holder.slotIndex);
    }

    static void SendClear(int slot) => ZonePacketHandler.SendQuickSlotChange(slot, itemId: 0, item_mId: 0, itemOn: false);

    static void SendSlot(QuickSlot slot, bool isOn) => ZonePacketHandler.SendQuickSlotChange(slot.slotIndex, slot.itemId, slot.mId, isOn);

    void SendSlot(Item item, bool isOn) => ZonePacketHandler.SendQuickSlotChange(slotIndex, item.itemId, item.mId, isOn);

    public void OnBtnClick()
    {
        if (!IsPlayerAlive || !ZonePlayer.Instance.CanSendUseItem())
            return;
        if (!isEdit)
            UseByClick();
        else if (isReady)
            TakeSelected();
        else
            ToggleByClick();
    }

    void UseByClick()
    {
        var item = equipedItem;
        if (item?.itemData is not { } row)
            return;
        // Reports the click even during a cooldown, because it can delay the next automatic potion.
        if (row.IsHealingPotion() && UIManager.Find<WidgetHudQuickSlot>() is { } bar)
            bar.SetHealingPotionTryTime(item);
        if (item.IsCoolTimeEndForUI())
            UseItem(isAutoUse: false);
    }

    /// <summary>Switches the slot on or off, unless it contains equipment.</summary>
    void ToggleByClick()
    {
        var row = equipedItem?.itemData;
        if (row is not null && !row.IsEquip() && !row.IsShard())
            SendOnOffToggle(!quickSlot.isOn);
    }

    /// <summary>Assigns the item that is selected in the inventory to this slot.</summary>
    void TakeSelected()
    {
        if (UIManager.Find<PopupInventoryQuickSlot>() is not { } bag)
            return;
        if (bag.SelectedItem is { } item)
            Take(item);
        if (UIManager.Find<WidgetHudQuickSlot>() is { } bar)
            bar.Ready(takesSelectedItem: false);
        bag.ClearSelection();
    }

    /// <summary>Assigns an inventory item to this slot, with automatic use off. Clears the item's previous slot.</summary>
    public void Take(Item item)
    {
        if (item.itemData is not { } row || !row.IsQuickSlotUse())
        {
            Toast.Say("Result_NotQuickSlotUseItem");
            return;
        }
        SendSameItemRemove(item.itemId);
        SendSlot(item, isOn: false);
        if (!row.IsRaceDmgBullet() || GetSameItemTypeOn(row.itemType) is not { } activeSlot)
            return;
        var isRemoved = activeSlot.slotIndex == slotIndex || activeSlot.itemId == item.itemId;
        // Confirm to the server that the active bullets stay on, unless their slot was just cleared or refilled.
        if (!isRemoved)
            SendSlot(activeSlot, isOn: true);
    }

    /// <summary>Switches the slot on or off. Only one slot with bullets can be on.</summary>
    void SendOnOffToggle(bool isOn)
    {
        var item = equipedItem!;
        var row = item.itemData!;
        var canBeOn = row.isAutoUse == 1;
        if (!canBeOn)
        {
            SendSlot(item, isOn: false);
            return;
        }
        // For bullets, find the slot that is switched on, which may be this slot.
        var activeSlot = row.IsRaceDmgBullet() ? GetSameItemTypeOn(row.itemType) : null;
        if (isOn)
        {
            if (activeSlot is not null)
                SendSlot(activeSlot, isOn: false);
            SendSlot(item, isOn: true);
            return;
        }
        SendSlot(item, isOn: false);
        // Confirm to the server that the active bullets in another slot stay on.
        if (activeSlot is not null && activeSlot.mId != item.mId)
            SendSlot(activeSlot, isOn: true);
    }

    static List<Item> StacksOf(Item item)
    {
        Inventory.GetItem_ByItemId(item.itemId, out var stacks);
        return stacks;
    }

    static string CountText(Item item)
    {
        var stacks = StacksOf(item);
        var count = stacks is [{ itemData.stackType: eItemStackType.Stackable }, ..] ? stacks.BoundedSum(stack => stack.count) : item.count;
        return count > constItemDisplayMaxCount ? $"{constItemDisplayMaxCount}+" : $"{count}";
    }

    /// <summary>Shows the item's grade as the slot's background.</summary>
    void ShowBackground()
    {
        if (equipedItem?.itemData is { } row)
            SetSprite("btn_click", $"slot_{Math.Clamp((int)row.itemRank, 1, 7)}");
        else
            SetSprite("btn_click", isEdit ? "slot" : "slot_free");
    }

    void SetToggleState()
    {
        var row = equipedItem?.itemData;
        var isWearable = row is not null && (row.IsEquip() || row.IsShard() || row.IsRide());
        var isAuto = row is { isAutoUse: 1 };
        var isOn = isAuto && quickSlot.isOn;
        var isBullet = row is not null && row.IsRaceDmgBullet();
        SetVisible("spr_select", isEdit);
        SetVisible("obj_key", !isEdit && row is not null);
        SetVisible("obj_toggle", isEdit && row is not null);
        SetVisible("spr_equip", isWearable);
        SetVisible("spr_equip_toggle", isWearable && Inventory.IsEquipedItem(equipedItem!.mId));
        SetVisible("spr_toggle_on", isOn);
        SetVisible("spr_toggle_off", isAuto && !isOn);
        SetVisible("eff_racedmgbullet_toggle", isOn && isBullet);
        SetVisible("eff_potion_toggle", isOn && !isBullet);
    }

    void ClearEffect()
    {
        foreach (var key in Effects)
            SetVisible(key, false);
    }
}
