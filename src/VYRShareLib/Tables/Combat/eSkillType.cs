/*
 * Sorts skills into categories whose hand-set numbers skip from 4 to 9.
 */
namespace VYRShareLib;

public enum eSkillType
{
    None = 0,
    Passive = 1,
    Active = 2,
    Buff = 3,
    ActiveWithMove = 4,
    Common = 9,
}
