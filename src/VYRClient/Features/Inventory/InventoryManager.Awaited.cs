/*
 * Answers as if the player had no items: lookups yield null, an empty item, a new Stat or the id
 * 0, and removal reports false without changing a bag.
 */
using VYRShareLib;

namespace VYRClient;

public partial class InventoryManager
{
    public Stat GetEquipedItemStat() => new(); // TODO(Items)
    public bool GetItem(int item_mId, out Item? item, eInventoryType slotType) => (item = null) is not null; // TODO(Items)
    public void GetEquipedItem_BySlot(eEquipSlot equipSlot, out Item item) => item = new Item(); // TODO(Items)
    public int GetEquipedItem_mId_BySlot(eEquipSlot slot) => 0; // TODO(Items)
    public bool RemoveItem(int mId, long count, eInventoryType type, bool update) => false; // TODO(Items)
}
