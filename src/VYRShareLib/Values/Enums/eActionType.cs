/*
 * Attack1 to Attack8 must stay consecutive, because IsNormalAttackAction tests them as one range
 * from 1 to 8; SkillUse, at 9, falls just outside it.
 */
namespace VYRShareLib;

/// <summary>Action of a character that others see.</summary>
[WireEnum(647)]
public enum eActionType : byte
{
    None = 0,
    Attack1 = 1,
    Attack2 = 2,
    Attack3 = 3,
    Attack4 = 4,
    Attack5 = 5,
    Attack6 = 6,
    Attack7 = 7,
    Attack8 = 8,
    SkillUse = 9,
    SkillApply = 10,
    CommonSkill = 11,
    Dead = 12,
    Hit = 13,
    UseItem = 14,
    Teleport = 15,
    Help = 16,
    BattleWait = 17,
}
