/*
 * Loads the weapon looks of costumes into a dictionary by Id, then finds them by four other
 * columns.
 */
namespace VYRShareLib;

/// <summary>Holds the looks of weapons that belong to costumes.</summary>
[TableRecord]
public partial class LoaderCostumeWeaponData : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, CostumeWeaponData>? _costumeWeaponDatalDic { get; set; }

    public override void Read(string dataFilePath) =>
        _costumeWeaponDatalDic = GetDataMap(dataFilePath + "/GameData/CostumeStatus.json", "CostumeWeaponData", (CostumeWeaponData row) => row.Id);

    /// <summary>
    /// The enchant level must match exactly, so a row for level 5 is not used at level 6. The
    /// static lambda cannot capture the parameters, so they travel in the tuple.
    /// </summary>
    public CostumeWeaponData? GetCostumeWeaponData(int enchantGroupId, int enchantLevel, eEquipHand hand, eEquipSlot slot) =>
        _costumeWeaponDatalDic.FindRow((enchantGroupId, enchantLevel, hand, slot), static (row, key) =>
            row.enchantGroupId == key.enchantGroupId && row.weaponLevel == key.enchantLevel && row.equipHand == key.hand && row.equipSlot == key.slot);
}
