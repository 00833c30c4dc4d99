namespace VYRShareLib;

/// <summary>The additional effect of an enchant scroll.</summary>
public enum eItemBless : byte
{
    None = 0,
    Bless = 1,
    Cursed = 2,
    Indestructible = 3,
}
