namespace VYRShareLib;

/// <summary>Whether players may fight each other in an area.</summary>
public enum eAreaPKType
{
    Normal = 0,
    SaftyArea = 1,
    FreePK = 2,
    Siege = 3,
}
