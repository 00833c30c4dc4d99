namespace VYRShareLib;

/// <summary>Who writes. The shop's mail (BM) is listed apart.</summary>
public enum eMailType
{
    None = 0,
    User = 1,
    System = 2,
    GM = 3,
    BM = 4,
}
