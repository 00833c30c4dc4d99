/*
 * Tells a material effect what to change on its target; an unset value means Object.
 */
namespace VYRShareLib;

public enum eMaterialTargetType
{
    Object = 0,
    Weapon = 1,
}
