namespace VYRShareLib;

/// <summary>A feature that reports when its result has been shown.</summary>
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
