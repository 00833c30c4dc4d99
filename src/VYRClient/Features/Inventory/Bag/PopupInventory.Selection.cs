using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The selected item. A second click equips or uses it, a long press shows its details.</summary>
public partial class PopupInventory
{
    const int TooltipMarginY = 100;

    protected PopupDetailInfoItem? popDetailInfoItem;

    bool isLongClick = true, is2Touch = true, isShowTooltip = true, isUseTooltipBoxCol;
    Coroutine? coRefreshRemainTime;

    /// <summary>Stack id of the selected item; 0 for none.</summary>
    public int SelectedItem_mId { get; private set; }
    public Item? SelectedItem { get; private set; }
    public CardItem2? SelectedItemCard => GetCard_byItemMId(SelectedItem_mId);

    /// <summary>Hides the item tooltips. Every other action calls this.</summary>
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
        var hasActed = isSecondTap && is2Touch && ActOn(item);
        if (hasActed || !item.itemData!.IsEquip())
            HideTooltips();
        else if (isShowTooltip)
            ShowItemDetailTooltip(item, position);
        RefreshSelectedItemInfo();
        RefreshBtnState();
    }

    /// <summary>Shows an item's tooltip beside that of the equipped item; for a ring, beside both equipped rings.</summary>
    public void ShowItemDetailTooltip(Item item, Vector2 position)
    {
        Inventory.GetEquipedItem_ByRelatedSlot(item.itemData!.equipSlot, out var worn);
        Inventory.GetEquipedItem_BySlot(eEquipSlot.Ring_R, out var ring);
        var first = worn.mId == item.mId || worn.equipSlot == 0 ? null : worn;
        var second = item.itemData.itemType != eItemType.ring || ring.mId == item.mId ? null : ring;
        if ((first ?? second) is { } left)
            Show(left, item, first is null ? null : second, PopupCraftTooltip.FixedPositionTootip.FixedInventoryLeft);
        else
            Show(item, null, null, PopupCraftTooltip.FixedPositionTootip.FixedCenter);

        void Show(Item one, Item? two, Item? three, PopupCraftTooltip.FixedPositionTootip place) =>
            PopupCraftTooltip.ShowInfo(one, two, three, position, 0, TooltipMarginY, isUseTooltipBoxCol, place);
    }

    public void ShowItemDetailPopup(Item? item)
    {
        if (popDetailInfoItem == null)
            return;
        popDetailInfoItem.SetItem(item, null, ZonePlayer.OwnRules);
        if (IsShow && item is not null)
            popDetailInfoItem.Show();
    }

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
        coRefreshRemainTime = Object.ActiveInHierarchy && item?.hasExpiredPackageItem() == true ? StartCoroutine(CoRefreshRemainTime(item)) : null;
    }

    /// <summary>Marks a card as selected, with a text for what a second click does: equip, unequip or use the item.</summary>
    void SetSelect(CardItem2 card, bool isSelect)
    {
        var hint = !isSelect || !is2Touch ? null
            : Inventory.IsCanEquip(card.item) && Inventory.IsEquipedItem(card.item!.mId) ? "UIInventory_ReleaseText"
            : Inventory.IsCanEquip(card.item) ? "UIInventory_mountingText"
            : card.itemdata?.IsUseItem() == true ? "UIInventory_UseText"
            : null;
        card.Set2Select(hint is not null, Localization.Get(hint) ?? "");
        card.SetSelect(isSelect && hint is null);
    }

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

    static void OnDropItem(Item item, SceneObject place)
    {
        if (place.GetInParents<CardHudQuickSlot>() is { } slot)
            slot.Take(item);
    }

    void OnLongClickItemCard(UICard card) => ShowItemDetailPopup(((CardItem2)card).item);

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
