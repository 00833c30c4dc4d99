/*
 * Numbers the actions of a skill step by hand with gaps between groups, so members can be
 * reordered but not renumbered freely.
 */
namespace VYRShareLib;

/// <summary>Action of a skill step.</summary>
public enum eSkillFuncType
{
    None = 0,
    Attack = 1,
    HpDiff = 2,
    HpPer = 3,
    Summon = 4,
    AddStatusEffect = 5,
    HPRegen = 6,
    PotionRegen = 7,
    Revival = 20,
    ZoneMove = 50,
    RemoveStatufEffect = 200,
    RandomAddStatusEffect = 201,
    ChangeSkillGroup = 202,
    ItemOnAttack = 300,
    ItemOnHit = 301,
    ItemOnEquip = 302,
}
