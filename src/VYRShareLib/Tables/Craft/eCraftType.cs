namespace VYRShareLib;

/// <summary>Whether the number of crafts is limited.</summary>
public enum eCraftType
{
    None = 0,
    Normal = 1,
    Limit = 2, // only so often in a period
}
