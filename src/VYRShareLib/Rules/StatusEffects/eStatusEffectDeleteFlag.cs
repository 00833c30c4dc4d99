namespace VYRShareLib;

/// <summary>Whether a status effect is in force.</summary>
public enum eStatusEffectDeleteFlag : byte
{
    None = 0,
    Delete = 2,

    /// <summary>Held back, as a blessing by a stronger one. It keeps the time that it has left.</summary>
    Stop = 255,
}
