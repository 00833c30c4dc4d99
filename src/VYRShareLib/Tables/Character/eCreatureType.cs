namespace VYRShareLib;

/// <summary>The races that defence and damage tell apart.</summary>
public enum eCreatureType : byte
{
    None = 0,
    Chaos = 1,
    Humanoid = 2,
    Beast = 3,
    HalfBeast = 4,
}
