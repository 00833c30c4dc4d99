namespace VYRShareLib;

/// <summary>Order in which a spawn table uses its monsters.</summary>
public enum eSpawnMethod
{
    None = 0,
    Loop = 1,
    Random = 2,
    Event = 3,
}
