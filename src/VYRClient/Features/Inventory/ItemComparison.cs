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
        InventoryManager.instance.GetReplacedItem(row, out var worn);
        var (gain, loss) = (ItemUtil.CompareItem(row, worn.itemData), ItemUtil.CompareItem(worn.itemData, row));
        if (gain != loss && !(gain > 0 && row.IsAccessory()))
            return gain > 0;
        // Two that protect alike may differ in health or the like, and of two accessories of a grade each counts as the better one.
        InventoryManager.GetItemDiff(row, worn.itemData, out _, out var differences);
        return differences.Exists(static more => more > 0) && (gain != loss || !differences.Exists(static more => more < 0));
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
