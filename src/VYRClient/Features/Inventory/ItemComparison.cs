using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Something that is carried, or can be bought or made, beside what is worn in its place.</summary>
public static class ItemComparison
{
    /// <summary>Whether the hero can wear it now and would be better off.</summary>
    public static bool IsBetterThanWorn(ItemData row)
    {
        if (!InventoryManager.instance.IsCanEquip(row.itemId) || ItemUtil.GetLevelWarning(row).Length > 0 || InventoryManager.instance.WeaponInTheWayOf(row) is not null)
            return false;
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(row.equipSlot, out var worn);
        // A second ring goes on the bare hand.
        if (row.itemType == eItemType.ring && InventoryManager.instance.GetEquipItemId(eEquipSlot.Ring_R) == 0)
            worn = new Item();
        if (ItemUtil.CompareItem(row, worn.itemData) is not 0 and var gain)
            // Of two accessories of a grade each counts as the better one.
            return gain > 0 && ItemUtil.CompareItem(worn.itemData, row) <= 0;
        // Two that protect alike may differ in health or the like.
        InventoryManager.GetItemDiff(row, worn.itemData, out _, out var differences);
        return differences.Exists(static more => more > 0) && !differences.Exists(static more => more < 0);
    }

    /// <summary>Shows it at the pointer, beside what is worn in its place.</summary>
    public static void ItemDetailInfo(Item offered)
    {
        var slot = (offered.itemData ??= DataManager.Instance.GetItemData(offered.itemId))!.equipSlot;
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(slot, out var worn);
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(eEquipSlot.Ring_R, out var rightRing);
        PopupCraftTooltip.ShowInfo(offered, worn, slot == eEquipSlot.Ring_L ? rightRing : null,
            Input.Pointer, 100, 0, true, PopupCraftTooltip.FixedPositionTootip.None);
    }
}
