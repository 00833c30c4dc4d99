namespace VYRShareLib;

/// <summary>What the dealers of the auction house and the bots give for an item, in gems.</summary>
public static class GemPrice
{
    /// <summary>The gold that a gem is worth to them.</summary>
    public const int Gold = 100;

    const int PerRank = 60;

    /// <summary>It goes by what merchants pay, or would pay if they took it.</summary>
    public static double Of(ItemData item) => item.defaultPrice > 0 ? (double)item.defaultPrice / Gold : item.itemRank * PerRank;
}
