namespace VYRClient;

/// <summary>Phases of a castle's siege; <see cref="Max"/> if unknown.</summary>
public enum eSiegeState { Bidding, BidEnd, SiegeStart, SiegeEnd, Max }
