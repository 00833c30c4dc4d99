namespace VYRShareLib;

/// <summary>Effect of an action on its target.</summary>
[WireEnum(646)]
public enum eActionResultType : byte
{
    None = 0,
    Dodge = 1,
    Miss = 2,
    NormalAttack = 3,
    SkillDamage = 4,
    DOT = 5,
    SkillHeal = 6,
    ItemDamage = 7,
    ItemHeal = 8,
    DOTHeal = 9,
    Collection = 10,
    Cancel = 11,
}
