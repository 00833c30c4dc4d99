namespace VYRShareLib;

/// <summary>Distance over which a character is sent to clients.</summary>
public enum eSectionLevel
{
    Level0 = 0,
    Level1 = 1,
}
