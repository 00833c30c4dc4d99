namespace VYRShareLib;

/// <summary>A character class. An awakened class is 10 above its base class; values from 101 on stand for both.</summary>
public enum eCharacterClassType : byte
{
    None = 0,
    Melee = 1,
    Sword = 2,
    Range = 3,
    Magic = 4,
    AwakenMelee = 11,
    AwakenSword = 12,
    AwakenRange = 13,
    AwakenMagic = 14,
    AllMelee = 101,
    AllSword = 102,
    AllRange = 103,
    AllMagic = 104,
}
