namespace VYRClient;

/// <summary>Editions by age rating. Only <see cref="Age18"/> has the auction house, trade and the fountain.</summary>
public enum eEdition { Age15 = 15, Age18 = 18 }
