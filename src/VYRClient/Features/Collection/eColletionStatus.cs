namespace VYRClient;

/// <summary>What the book's summary shows: how much of each tab is complete, or the sum of the bonuses.</summary>
public enum eColletionStatus { TotalCollection, TotalStatus }
