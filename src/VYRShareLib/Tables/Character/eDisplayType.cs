namespace VYRShareLib;

/// <summary>What a list shows of a row.</summary>
public enum eDisplayType
{
    None = 0,
    DisplayAll = 1,
    NoDisplayDesc = 2,
    NoDisplayAll = 3,
}
