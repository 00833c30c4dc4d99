namespace VYRShareLib;

/// <summary>Kind of opponent that was defeated.</summary>
[WireEnum(675)]
public enum eNotifyWinType
{
    None = 0,
    PVP = 1,
    PVE = 2,
}
