/*
 * Maps an equipment slot to the broad kind of item it takes, using only the slot's enum value.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public eItemEquipType GetEquipmentType(eEquipSlot equipType)
    {
        switch (equipType)
        {
            case eEquipSlot.WeaponMain or eEquipSlot.WeaponTwo:
                return eItemEquipType.Weapon;
            // Shields and quivers count as armour.
            case eEquipSlot.WeaponSub or eEquipSlot.Pattern or eEquipSlot.Helm or eEquipSlot.Armor
                or eEquipSlot.Gloves or eEquipSlot.Boots or eEquipSlot.Cloak or eEquipSlot.Tshirt:
                return eItemEquipType.Armor;
            case eEquipSlot.Necklace or eEquipSlot.Ring_L or eEquipSlot.Ring_R or eEquipSlot.Earring_L or eEquipSlot.Earring_R or eEquipSlot.Acessory:
                return eItemEquipType.Accessory;
            // Relies on the enum's order: a slot added between FireShard and GrowShard becomes a
            // shard too.
            case >= eEquipSlot.FireShard and <= eEquipSlot.GrowShard:
                return eItemEquipType.Shard;
            case eEquipSlot.Ride:
                return eItemEquipType.Ride;
            // Slots not listed above, and numbers without an enum name, end here instead of
            // throwing.
            default:
                return eItemEquipType.None;
        }
    }
}
