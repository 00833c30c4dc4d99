namespace VYRShareLib;

/// <summary>The weapons that go with costumes.</summary>
[TableRecord]
public partial class LoaderCostumeWeaponData : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, CostumeWeaponData>? _costumeWeaponDatalDic { get; set; }

    public override void Read(string dataFilePath) =>
        _costumeWeaponDatalDic = GetDataMap(dataFilePath + "/GameData/CostumeStatus.json", "CostumeWeaponData", (CostumeWeaponData row) => row.Id);

    public CostumeWeaponData? GetCostumeWeaponData(int enchantGroupId, int enchantLevel, eEquipHand hand, eEquipSlot slot) =>
        _costumeWeaponDatalDic?.Values.FirstOrDefault(row => row.enchantGroupId == enchantGroupId && row.weaponLevel == enchantLevel && row.equipHand == hand && row.equipSlot == slot);
}
