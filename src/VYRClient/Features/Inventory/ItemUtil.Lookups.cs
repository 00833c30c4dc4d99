using VYRShareLib;

namespace VYRClient;

public static partial class ItemUtil
{
    /// <summary>The bag's first item of that row.</summary>
    public static Item? GetItembyItemId(int itemId, eInventoryType slotType) => (slotType switch
    {
        eInventoryType.Backpack => InventoryManager.instance.BackPack,
        eInventoryType.Equip => InventoryManager.instance.Equip,
        eInventoryType.PKDropBag => InventoryManager.instance.PKDrops,
        _ => null,
    })?.Find(item => item.itemId == itemId);
}
