using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Something that is carried, or can be bought or made, beside what is worn in its place.</summary>
public static class ItemComparison
{
    /// <summary>Marks in red what another class or a higher level wears.</summary>
    public static void ShowWhetherWearable<T>(this T card) where T : UIBase, IItemCard
    {
        card.SetNoUse(InventoryManager.OwnEquipClass);
        if (card.Row is { } row && InventoryManager.IsForHigherLevels(row))
            card.SetRed(true);
    }

    /// <summary>Of two accessories of a grade each counts as the better one, so neither is; nor is what can't be worn yet.</summary>
    public static bool IsBetterThanWorn(ItemData row)
    {
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(row.equipSlot, out var worn);
        // The second ring goes to the bare hand.
        if (row.itemType == eItemType.ring && InventoryManager.instance.GetEquipItemId(eEquipSlot.Ring_R) == 0)
            worn = new Item();
        return InventoryManager.instance.IsCanEquip(row.itemId) && !InventoryManager.IsForHigherLevels(row)
            && ItemUtil.CompareItem(row, worn.itemData) > 0 && ItemUtil.CompareItem(worn.itemData, row) <= 0;
    }

    /// <summary>Shows it at the pointer, beside what is worn in its place.</summary>
    public static void ItemDetailInfo(Item offered)
    {
        offered.itemData ??= DataManager.Instance.GetItemData(offered.itemId);
        var slot = offered.itemData!.equipSlot;
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(slot, out var worn);
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(eEquipSlot.Ring_R, out var rightRing);
        PopupCraftTooltip.ShowInfo(offered, worn, slot == eEquipSlot.Ring_L ? rightRing : null,
            Input.Pointer, marginX: 100, marginY: 0, isUseBoxCol: true, PopupCraftTooltip.FixedPositionTootip.None);
    }
}
