using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The selected item. A second click equips, unequips or uses it. A long press shows its details.
public partial class PopupInventory
{
    const int TooltipMarginY = 100;

    protected PopupDetailInfoItem? popDetailInfoItem;

    /// <summary>Whether a long press shows an item's details.</summary>
    bool isLongClick = true;

    /// <summary>Whether a second click equips, unequips or uses an item.</summary>
    bool is2Touch = true;

    bool isShowTooltip = true;

    /// <summary>Whether a click anywhere closes the tooltip.</summary>
    bool isUseTooltipBoxCol;

    Coroutine? coRefreshRemainTime;

    /// <summary>Stack id of the selected item; 0 for none.</summary>
    public int SelectedItem_mId { get; private set; }
    public Item? SelectedItem { get; private set; }
    public CardItem2? SelectedItemCard => GetCard_byItemMId(SelectedItem_mId);

    /// <summary>Hides the item tooltips.</summary>
    public static void HideTooltips()
    {
        UIManager.Hide<PopupCraftTooltip>();
        UIManager.Hide<PopupGainInfoTooltip>();
    }

    public void ClearSelection()
    {
        if (SelectedItemCard is { } card)
            SetSelect(card, false);
        SelectedItem = null;
        SelectedItem_mId = 0;
    }

    public virtual void OnSelectItemCard(UICard card)
    {
        if (card is not CardItem2 { item: { } item } tapped)
            return;
        var isSecondTap = item.mId == SelectedItem_mId;
        if (!isSecondTap)
        {
            ClearSelection();
            SetSelect(tapped, true);
        }
        SelectedItem = item;
        SelectedItem_mId = item.mId;
        var position = UICamera.Current == null ? Input.Pointer : UICamera.Current.WorldToScreenPoint(card.Transform.Position);
        // Equips, unequips or uses the item on a second click, if is2Touch is true.
        var hasActed = isSecondTap && is2Touch && ActOn(item);
        if (hasActed || !item.itemData!.IsEquip())
            HideTooltips();
        else if (isShowTooltip)
            ShowItemDetailTooltip(item, position);
        RefreshSelectedItemInfo();
        RefreshBtnState();
    }

    /// <summary>Shows an item's tooltip. If other items are equipped in its slot, shows their tooltips beside it.</summary>
    public void ShowItemDetailTooltip(Item item, Vector2 position)
    {
        // Finds the equipped item. For rings, this is the left ring, because equipSlot is always Ring_L.
        Inventory.GetEquipedItem_ByRelatedSlot(item.itemData!.equipSlot, out var worn);
        Inventory.GetEquipedItem_BySlot(eEquipSlot.Ring_R, out var rightRing);
        var hasOtherWorn = worn.equipSlot != 0 && worn.mId != item.mId;
        // For a ring, also true if the right ring slot is empty, because the tooltip skips an empty item.
        var showsRightRing = item.itemData.itemType == eItemType.ring && rightRing.mId != item.mId;
        if (hasOtherWorn)
            Show(worn, item, showsRightRing ? rightRing : null, PopupCraftTooltip.FixedPositionTootip.FixedInventoryLeft);
        else if (showsRightRing)
            Show(rightRing, item, right: null, PopupCraftTooltip.FixedPositionTootip.FixedInventoryLeft);
        else
            Show(item, middle: null, right: null, PopupCraftTooltip.FixedPositionTootip.FixedCenter);

        void Show(Item left, Item? middle, Item? right, PopupCraftTooltip.FixedPositionTootip place) =>
            PopupCraftTooltip.ShowInfo(left, middle, right, position, marginX: 0, TooltipMarginY, isUseTooltipBoxCol, place);
    }

    /// <param name="item">item to show; null closes the popup</param>
    public void ShowItemDetailPopup(Item? item)
    {
        if (popDetailInfoItem == null)
            return;
        // Passes the player's character, because the popup marks the item in red if the character's class can't equip it.
        popDetailInfoItem.SetItem(item, compare: null, character: ZonePlayer.OwnRules);
        if (IsShow && item is not null)
            popDetailInfoItem.Show();
    }

    /// <summary>Hides the popup with the item's details, not the bag.</summary>
    public void PopupHide()
    {
        if (popDetailInfoItem != null && popDetailInfoItem.IsShow)
            popDetailInfoItem.Hide();
    }

    public virtual void RefreshSelectedItemInfo()
    {
        var item = GetItem_byItemMId(SelectedItem_mId);
        SetLabel("lbl_itemName", ItemUtil.GetItemName(item));
        SetLabel("lbl_itemRemainTime", "");
        SetVisible("obj_selectitemstate", item is not null);
        SetVisible("lbl_hint", item is null);
        coRefreshRemainTime?.Stop();
        var hasUseDelay = item?.HasUseDelay() == true;
        coRefreshRemainTime = hasUseDelay && Object.ActiveInHierarchy ? StartCoroutine(CoRefreshRemainTime(item!)) : null;
    }

    /// <summary>Shows or hides a card's selection mark.</summary>
    void SetSelect(CardItem2 card, bool isSelect)
    {
        var hint = isSelect && is2Touch ? SecondClickText(card) : null;
        card.Set2Select(hint is not null, Localization.Get(hint) ?? "");
        card.SetSelect(isSelect && hint is null);
    }

    /// <summary>Returns the text key for what a second click does; null for nothing.</summary>
    static string? SecondClickText(CardItem2 card)
    {
        if (Inventory.IsCanEquip(card.item))
            return Inventory.IsEquipedItem(card.item.mId) ? "UIInventory_ReleaseText" : "UIInventory_mountingText";
        return card.itemdata?.IsUseItem() == true ? "UIInventory_UseText" : null;
    }

    /// <summary>Equips, unequips or uses the selected item. False if the item can be neither equipped nor used.</summary>
    bool ActOn(Item item)
    {
        if (!Inventory.IsCanEquip(item))
        {
            if (!item.itemData!.IsUseItem())
                return false;
            OnBtnUse();
        }
        else if (Inventory.IsEquipedItem(item.mId))
        {
            OnBtnUnEquip();
        }
        else
        {
            OnBtnEquip();
        }
        return true;
    }

    /// <summary>Assigns an item to the quick slot on which the player has dropped it.</summary>
    static void OnDropItem(Item item, SceneObject place)
    {
        if (place.GetInParents<CardHudQuickSlot>() is { } slot)
            slot.Take(item);
    }

    void OnLongClickItemCard(UICard card) => ShowItemDetailPopup(((CardItem2)card).item);

    /// <summary>Counts down until the player can open another box of this stack.</summary>
    IEnumerator CoRefreshRemainTime(Item box)
    {
        var left = box.GetRemainUseDelay();
        while (left > TimeSpan.Zero)
        {
            SetLabel("lbl_itemRemainTime", Localization.Format("UI_ItemUse_CoolDown_infoTime", (int)left.TotalHours, left.Minutes));
            yield return Waiters.Seconds(1);
            left = box.GetRemainUseDelay();
        }
        SetLabel("lbl_itemRemainTime", "");
    }
}
