/*
 * Tells whether a quick slot refers to an item or a skill.
 */
namespace VYRShareLib;

[WireEnum(693)]
public enum eQuickSlotType
{
    None = 0,
    Item = 1,
    Skill = 2,
}
