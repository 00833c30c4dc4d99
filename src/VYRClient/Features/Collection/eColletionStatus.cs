namespace VYRClient;

/// <summary>Pages of the summary: the completion of each tab, and the sum of all bonuses.</summary>
public enum eColletionStatus { TotalCollection, TotalStatus }
