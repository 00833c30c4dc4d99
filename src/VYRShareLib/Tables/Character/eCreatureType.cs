namespace VYRShareLib;

/// <summary>Race of a monster, for bonuses to damage and defence.</summary>
public enum eCreatureType : byte
{
    None = 0,
    Chaos = 1,
    Humanoid = 2,
    Beast = 3,
    HalfBeast = 4,
}
