namespace VYRShareLib;

/// <summary>Whether a character enters or leaves an area, or stays inside or outside.</summary>
public enum eAreaTriggerType : byte
{
    None = 0,
    In = 1,
    Out = 2,
    InStay = 3,
    OutStay = 4,
}
