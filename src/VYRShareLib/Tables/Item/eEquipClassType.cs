namespace VYRShareLib;

/// <summary>The classes that may wear an item.</summary>
[Flags]
public enum eEquipClassType : short
{
    None = 0,
    Melee = 1,
    Sword = 2,
    Range = 4,
    Magic = 8,
    AwakenMelee = 16,
    AwakenSword = 32,
    AwakenRange = 64,
    AwakenMagic = 128,
    All = 255,
}
