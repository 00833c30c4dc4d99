namespace VYRShareLib;

/// <summary>What an enchant scroll does besides.</summary>
public enum eItemBless : byte
{
    None = 0,
    Bless = 1,
    Cursed = 2,
    Indestructible = 3,
}
