namespace VYRShareLib;

/// <summary>What an action moves.</summary>
public enum eActionEffectTarget
{
    Object = 0,
    Camera = 1, // only of the player whose character is the target
    __MAX__ = 2,
}
