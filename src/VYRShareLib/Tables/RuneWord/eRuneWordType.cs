namespace VYRShareLib;

/// <summary>Which half of a rune word a rune is.</summary>
public enum eRuneWordType
{
    None = 0,
    Prefix = 1,
    Body = 2,
}
