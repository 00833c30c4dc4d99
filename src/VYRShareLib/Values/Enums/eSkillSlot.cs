/*
 * Lists the skill slots; IsSlotSkill accepts only 1 to 4 and Awaken, the same slots that
 * ConvertSlotToAni maps to an animation.
 */
namespace VYRShareLib;

[WireEnum(740)]
public enum eSkillSlot
{
    None = 0,
    Attack = 1,
    Defense = 2,
    Special = 3,
    Ultimate = 4,
    Passive = 5,
    HP = 6,
    Buff1 = 7,
    Buff2 = 8,
    Awaken = 11,
}
