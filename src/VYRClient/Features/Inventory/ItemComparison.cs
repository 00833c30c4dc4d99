using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Compares an item with the one equipped in its slot.</summary>
public static class ItemComparison
{
    /// <summary>Marks a card in red if its item is for another class or a higher level.</summary>
    public static void ShowWhetherWearable<T>(this T card) where T : UIBase, IItemCard
    {
        card.SetNoUse(InventoryManager.OwnEquipClass);
        if (card.Row is { } row && InventoryManager.IsForHigherLevels(row))
            card.SetRed(true);
    }

    /// <summary>Whether an item is better than the equipped one. False for items that the character can't equip.</summary>
    public static bool IsBetterThanWorn(ItemData row)
    {
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(row.equipSlot, out var worn);
        // If the second ring slot is free, compare the ring with an empty slot.
        if (row.itemType == eItemType.ring && InventoryManager.instance.GetEquipItemId(eEquipSlot.Ring_R) == 0)
            worn = new Item();
        if (!InventoryManager.instance.IsCanEquip(row.itemId) || InventoryManager.IsForHigherLevels(row))
            return false;
        // Compares in both orders, because CompareItem always returns 1 for accessories of the same grade.
        return ItemUtil.CompareItem(row, worn.itemData) > 0 && ItemUtil.CompareItem(worn.itemData, row) <= 0;
    }

    /// <summary>Compares an item with the equipped one in a tooltip. Rings are compared with both equipped rings.</summary>
    public static void ItemDetailInfo(Item offered)
    {
        offered.itemData ??= DataManager.Instance.GetItemData(offered.itemId);
        var slot = offered.itemData!.equipSlot;
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(slot, out var worn);
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(eEquipSlot.Ring_R, out var rightRing);
        var isRing = slot == eEquipSlot.Ring_L; // the table has this slot for all rings
        PopupCraftTooltip.ShowInfo(offered, worn, isRing ? rightRing : null,
            Input.Pointer, marginX: 100, marginY: 0, isUseBoxCol: true, PopupCraftTooltip.FixedPositionTootip.None);
    }
}
