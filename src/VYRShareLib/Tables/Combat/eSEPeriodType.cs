namespace VYRShareLib;

/// <summary>How a status effect counts its time.</summary>
public enum eSEPeriodType
{
    None = 0,
    NormalTime = 1,
    AbsolteTime = 2,
    Passive = 3,
}
