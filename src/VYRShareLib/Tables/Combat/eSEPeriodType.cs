namespace VYRShareLib;

/// <summary>Clock by which a status effect expires.</summary>
public enum eSEPeriodType
{
    None = 0,
    NormalTime = 1,
    AbsolteTime = 2,
    Passive = 3,
}
