namespace VYRShareLib;

/// <summary>Whether a recipe may be made at will.</summary>
public enum eCraftType
{
    None = 0,
    Normal = 1,
    Limit = 2, // only so often in a period
}
