namespace VYRShareLib;

/// <summary>Whether a status effect is active (None), paused or deleted.</summary>
public enum eStatusEffectDeleteFlag : byte
{
    None = 0,
    Delete = 2,

    /// <summary>Paused: inactive, with its remaining time stopped, such as a blessing while a stronger one is active.</summary>
    Stop = 255,
}
