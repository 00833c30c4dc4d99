namespace VYRClient;

/// <summary>The phase of one castle's siege; <see cref="Max"/> when none is known.</summary>
public enum eSiegeState { Bidding, BidEnd, SiegeStart, SiegeEnd, Max }
