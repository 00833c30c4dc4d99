using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The tooltip of something that can be bought or made.</summary>
public static class ItemComparison
{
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
