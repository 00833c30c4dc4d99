namespace VYRShareLib;

/// <summary>Values that player classes have in the character table.</summary>
[TableRecord]
public partial class UserData
{
    [Index(1)] public virtual short equipClassType { get; set; } // bits that an item's class bits must match
    [Index(2), RefersTo("ItemData.itemId")] public virtual int baseArmor { get; set; }
    [Index(3), RefersTo("ItemData.itemId")] public virtual int baseWeapon { get; set; }
    [Index(4), RefersTo("ItemData.itemId")] public virtual int baseShield { get; set; }
    [Index(5)] public virtual short range { get; set; } // of a normal attack, in tenths of a world unit
    [Index(6), RefersTo("DefaultSkillGroup.id")] public virtual short useSkillGroupId { get; set; }
    [Index(7)] public virtual eCharacterClassType baseClassType { get; set; } // class before the awakening, None if not awakened
    [Index(8)] public virtual short useSkillGroupIdEx { get; set; }
}
