namespace VYRShareLib;

/// <summary>Bids of guilds for the right to attack a castle.</summary>
public static class SiegeBids
{
    /// <summary>Least first bid, and least amount by which a bid must exceed the lowest qualifying one.</summary>
    public const long Margin = 1000;

    /// <summary>Number of qualifying bidders: one attacks the castle's owner; without an owner two fight each other.</summary>
    public static int QualifierCount(bool hasOwner) => hasOwner ? 1 : 2;

    /// <summary>Returns the least amount that a guild must add to its bid.</summary>
    /// <param name="cutoff">Lowest qualifying bid.</param>
    /// <param name="own">The guild's bid so far.</param>
    public static long MinimumIncrease(long cutoff, long own) => Math.Max(Margin, cutoff - own + Margin);
}
