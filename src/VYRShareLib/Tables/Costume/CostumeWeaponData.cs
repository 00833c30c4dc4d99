namespace VYRShareLib;

/// <summary>Look of a weapon while its owner wears a costume.</summary>
[TableRecord]
public class CostumeWeaponData
{
    [Index(1)] public virtual int Id { get; set; }
    [Index(2)] public virtual int enchantGroupId { get; set; } // of the costume
    [Index(3)] public virtual int weaponLevel { get; set; } // enchant level of the weapon
    [Index(4)] public virtual string? prefab { get; set; }
    [Index(5), RefersTo("EffectData.id")] public virtual int effectId { get; set; }
    [Index(6)] public virtual eEquipSlot equipSlot { get; set; }
    [Index(7)] public virtual eEquipHand equipHand { get; set; }
    [Index(8)] public virtual bool showOriginalWeapon { get; set; }
}
