namespace VYRShareLib;

/// <summary>How a spawn table goes through its monsters.</summary>
public enum eSpawnMethod
{
    None = 0,
    Loop = 1,
    Random = 2,
    Event = 3,
}
