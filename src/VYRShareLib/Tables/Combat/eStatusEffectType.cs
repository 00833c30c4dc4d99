/*
 * Numbers the debuffs, with 0 for none; __MAX__ leaves 13 to 31 without a name.
 */
namespace VYRShareLib;

/// <summary>Kind of debuff.</summary>
public enum eStatusEffectType
{
    None = 0,
    Bleeding = 1,
    Poison = 2,
    Burn = 3,
    Freeze = 4,
    Down = 5,
    Hold = 6,
    Stun = 7,
    Stone = 8,
    Sleep = 9,
    Silence = 10,
    Confusion = 11,
    Charm = 12,
    __MAX__ = 32,
}
