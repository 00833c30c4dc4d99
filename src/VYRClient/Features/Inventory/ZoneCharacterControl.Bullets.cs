using VYRShareLib;

namespace VYRClient;

public partial class ZoneCharacterControl
{
    /// <summary>Loads the special bullets that are switched on in a quick slot, and unloads all others.</summary>
    public void ResetRaceDmgBulletItem()
    {
        var inventory = InventoryManager.instance;
        Item? bullets = null;
        var slot = QuickSlotManager.instance.GetQuickSlot(eItemType.raceDmg, isCheckOn: true);
        if (slot is not null)
            inventory.GetItem(slot.mId, out bullets, eInventoryType.Backpack);
        inventory.GetEquipedItem_BySlot(eEquipSlot.WeaponMain, out var weapon);
        var hasOneHandedWeapon = weapon.itemId != 0;
        if (!hasOneHandedWeapon)
            inventory.GetEquipedItem_BySlot(eEquipSlot.WeaponTwo, out weapon);
        charAi.SetRaceDmgBullet(bullets, onOff: slot is not null, weapon.itemId);
    }
}
