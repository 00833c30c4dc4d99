namespace VYRShareLib;

/// <summary>How someone can be about an area.</summary>
public enum eAreaTriggerType : byte
{
    None = 0,
    In = 1,
    Out = 2,
    InStay = 3,
    OutStay = 4,
}
