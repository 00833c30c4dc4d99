namespace VYRShareLib;

/// <summary>Whom a win was against.</summary>
[WireEnum(675)]
public enum eNotifyWinType
{
    None = 0,
    PVP = 1,
    PVE = 2,
}
