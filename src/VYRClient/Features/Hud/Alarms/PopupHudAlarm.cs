using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a new item, or an item whose cooldown has ended, for a few seconds.</summary>
public class PopupHudAlarm : UIVYRWidget
{
    const float DEFAULT_QUIT_WAIT_INTERVAL_TIME = 3;

    AlarmManager.stAlarm alarm;
    bool _offersEquip;
    Coroutine? coHidePopup;
    CardItem? cardItem;

    /// <returns>false if the alarm has no item to show; the popup is then hidden</returns>
    public bool ShowAlarm(AlarmManager.stAlarm shown)
    {
        alarm = shown;
        HudUtil.Stop(ref coHidePopup);
        if (shown.alarmType is not (AlarmManager.eAlarmType.ItemGain or AlarmManager.eAlarmType.ItemCooldownEnd)
            || shown.obj is not Item item || DataManager.Instance.GetItemData(item.itemId) is not { } row)
        {
            Hide();
            return false;
        }
        coHidePopup = StartCoroutine(CoHidePopup());
        // Blocks clicks at first, because the popup may open under a click meant for the world.
        UIEvents.BlockInput(Object);
        SetVisible("obj_item", true);
        ShowItem(item, row);
        return true;
    }

    /// <summary>Updates the item that is shown, because a new level can make it usable.</summary>
    public override void Refresh()
    {
        // Has no item yet when the popup opens for its first alarm.
        if (alarm.obj is Item item && DataManager.Instance.GetItemData(item.itemId) is { } row)
            ShowItem(item, row);
    }

    public void OnBtnClose()
    {
        Hide();
        AlarmPopupManager.instance.PopAlarm();
    }

    public override void OnDisableUI() => HudUtil.Stop(ref coHidePopup);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key != "btn_ok")
            return;
        OnBtnOk_Item();
        OnBtnClose();
    }

    protected override void OnInit()
    {
        IsPlayOpenSound = false;
        cardItem = CardItem.CreateItemCard(GetUIEventObject("obj_itemcard")!.Object)!;
        cardItem.EventSelect = OnSelectItemCard;
    }

    void OnSelectItemCard(UICard card) => OnBtnClose();

    /// <summary>Closes the popup after its seconds, which begin again while a new quest's popup covers the "Equip" button.</summary>
    IEnumerator CoHidePopup()
    {
        var remaining = DEFAULT_QUIT_WAIT_INTERVAL_TIME;
        while (remaining > 0)
        {
            yield return null;
            var isOfferCovered = _offersEquip && UIManager.IsShown<PopupHudQuestNew>();
            remaining = isOfferCovered ? DEFAULT_QUIT_WAIT_INTERVAL_TIME : remaining - Clock.Delta;
        }
        OnBtnClose();
    }

    void ShowItem(Item item, ItemData row)
    {
        var card = cardItem!;
        card.item = item;
        card.SetCount(0); // 0 shows the count of the stack
        card.ShowWhetherWearable();
        card.SetGrade(isShow: true);
        SetLabel("lbl_name", ItemUtil.GetItemName(item.itemId));
        var isBetter = ItemComparison.IsBetterThanWorn(row);
        var isUsableNow = IsUsableNow(item, row);
        _offersEquip = isBetter && isUsableNow;
        // Compares with the equipped item: above 0 if better, even if the player cannot equip it.
        var comparison = isBetter ? 1 : CompareWithWorn(item, row);
        // Hides the arrow of a better item while the player cannot equip the item.
        var hidesArrow = comparison > 0 && !isUsableNow;
        card.SetCompare(hidesArrow ? 0 : comparison);
        var offer = _offersEquip ? "UIEquipItem" : null;
        if (alarm.alarmType == AlarmManager.eAlarmType.ItemCooldownEnd)
            offer = "UIReuse";
        SetVisible("btn_ok", offer is not null);
        SetLabel("lbl_ok", Localization.Get(offer));
    }

    /// <summary>Whether an item is in the bag, the player has the level for it and, if it is equipment, can equip it.</summary>
    static bool IsUsableNow(Item item, ItemData row)
    {
        var inventory = InventoryManager.instance;
        // The player may have sold or salvaged the item while its alarm was in the queue.
        var isHeld = inventory.GetItem(item.mId, out _);
        // Does not offer a shield that would replace the player's two-handed weapon.
        var isWeaponInTheWay = inventory.WeaponInTheWayOf(row) is not null;
        if (row.itemLevel > ZonePlayer.Instance.PCLevel || isWeaponInTheWay || !isHeld)
            return false;
        return !row.IsEquip() || inventory.IsCanEquip(item);
    }

    /// <summary>Returns a number above 0 if an item is better than the equipped one.</summary>
    static int CompareWithWorn(Item item, ItemData row)
    {
        // Gets the equipped item, or an empty item if the slot is empty.
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(row.equipSlot, out var worn);
        if (row.IsEquip() || row.IsShard())
        {
            InventoryManager.GetItemDiff(item, worn, out _, out var differences);
            // Uses only the first difference, because the list begins with the most important stat.
            if (differences is [var first, ..])
                return first;
        }
        var hasSlot = row.equipSlot != eEquipSlot.None;
        return hasSlot ? ItemUtil.CompareItem(row, worn.itemData) : 0;
    }

    void OnBtnOk_Item()
    {
        if (alarm.obj is not Item item)
            return;
        if (alarm.alarmType == AlarmManager.eAlarmType.ItemGain && _offersEquip)
            InventoryManager.instance.EquipItem(item);
        else if (alarm.alarmType == AlarmManager.eAlarmType.ItemCooldownEnd && ItemUtil.GetItembyItemId(item.itemId, eInventoryType.Backpack) is { } next)
            InventoryManager.instance.UseItem(next, target_zId: 0, is_auto_use: false);
    }
}
