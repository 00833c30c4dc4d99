namespace VYRShareLib;

/// <summary>The object that an action moves.</summary>
public enum eActionEffectTarget
{
    Object = 0,
    Camera = 1, // only if the target is the player's own character
    __MAX__ = 2,
}
