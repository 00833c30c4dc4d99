/*
 * Passes the search for a weapon's look to the costume loader; the result can be null.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public CostumeWeaponData? GetCostumeWeaponData(int enchantGroupId, int level, eEquipHand hand, eEquipSlot slot) =>
        loaderCostumeWeaponData.GetCostumeWeaponData(enchantGroupId, level, hand, slot);
}
