namespace LocalServer;

/// <summary>How many of an offer were bought in the period of the last purchase, and when that was.</summary>
public sealed record Purchases(int Count, DateTime Last)
{
    public static readonly Purchases None = new(0, default);

    public int Since(DateTime periodStart) => Last >= periodStart ? Count : 0;
}
