namespace VYRShareLib;

/// <summary>The feature whose result is reported as done.</summary>
[WireEnum(732)]
public enum eContentType
{
    None = 0,
    ItemEnchant = 1,
    PetMix = 2,
    PetBuy = 3,
    CostumeMix = 4,
    WishEvent = 5,
}
