namespace VYRShareLib;

/// <summary>How guilds bid for the right to attack a castle.</summary>
public static class SiegeBids
{
    /// <summary>The least bid, and by how much one must beat the last who qualifies.</summary>
    public const long Margin = 1000;

    /// <summary>Against an owner the best bidder fights; for a castle without one the best two.</summary>
    public static int Places(bool hasOwner) => hasOwner ? 1 : 2;

    /// <summary>The least that a guild must add.</summary>
    /// <param name="cutoff">The bid of the last who qualifies.</param>
    /// <param name="own">What the guild has bid so far.</param>
    public static long Least(long cutoff, long own) => Math.Max(Margin, cutoff - own + Margin);
}
