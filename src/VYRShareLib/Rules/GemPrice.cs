namespace VYRShareLib;

/// <summary>Price in gems that auction house dealers and bots pay for an item.</summary>
public static class GemPrice
{
    /// <summary>Value of a gem in gold.</summary>
    public const int GoldPerGem = 100;

    const int PerRank = 60;

    /// <summary>Converts the merchants' default price. Items without one are priced by their rank.</summary>
    public static double Of(ItemData item) => item.defaultPrice > 0 ? (double)item.defaultPrice / GoldPerGem : item.itemRank * PerRank;
}
