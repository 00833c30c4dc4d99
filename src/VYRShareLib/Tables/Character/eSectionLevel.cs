namespace VYRShareLib;

/// <summary>How far a character is told of.</summary>
public enum eSectionLevel
{
    Level0 = 0,
    Level1 = 1,
}
