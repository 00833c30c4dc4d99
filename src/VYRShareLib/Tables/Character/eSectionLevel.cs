namespace VYRShareLib;

/// <summary>Section level of a character.</summary>
public enum eSectionLevel
{
    Level0 = 0,
    Level1 = 1,
}
