namespace VYRClient;

/// <summary>The age from which an edition may be played. Auction house, trade and fountain are for adults.</summary>
public enum eEdition { Age15 = 15, Age18 = 18 }
