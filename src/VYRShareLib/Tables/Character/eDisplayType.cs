namespace VYRShareLib;

/// <summary>Parts of an achievement that the list shows.</summary>
public enum eDisplayType
{
    None = 0,
    DisplayAll = 1,
    NoDisplayDesc = 2,
    NoDisplayAll = 3,
}
