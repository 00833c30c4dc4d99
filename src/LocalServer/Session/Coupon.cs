namespace LocalServer;

/// <summary>A code that each account can redeem once, until <see cref="End"/> in the servers' local time.</summary>
public sealed record Coupon(string Code, int RewardGroupId, DateTime End);
