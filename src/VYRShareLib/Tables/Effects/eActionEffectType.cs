namespace VYRShareLib;

/// <summary>The motion of an action. Only <see cref="Shake"/> moves anything.</summary>
public enum eActionEffectType
{
    None = 0,
    Shake = 1,
    Rotate = 2,
    Translate = 3,
    RotateAround = 4,
    LookAt = 5,
    __MAX__ = 6,
}
