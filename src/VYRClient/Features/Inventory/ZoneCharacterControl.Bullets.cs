using VYRShareLib;

namespace VYRClient;

public partial class ZoneCharacterControl
{
    /// <summary>Sets the character's bullets from the quick slot in which they are switched on.</summary>
    public void ResetRaceDmgBulletItem()
    {
        var inventory = InventoryManager.instance;
        Item? bullets = null;
        var slot = QuickSlotManager.instance.GetQuickSlot(eItemType.raceDmg, true);
        if (slot is not null)
            inventory.GetItem(slot.mId, out bullets, eInventoryType.Backpack);
        inventory.GetEquipedItem_BySlot(eEquipSlot.WeaponMain, out var weapon);
        if (weapon is not { itemId: not 0 })
            inventory.GetEquipedItem_BySlot(eEquipSlot.WeaponTwo, out weapon);
        charAi.SetRaceDmgBullet(bullets, slot is { isOn: true }, weapon?.itemId ?? 0);
    }
}
