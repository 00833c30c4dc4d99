namespace VYRShareLib;

/// <summary>Whether the number of crafts is limited.</summary>
public enum eCraftType
{
    None = 0,
    Normal = 1,
    Limit = 2, // a limited number in each period
}
