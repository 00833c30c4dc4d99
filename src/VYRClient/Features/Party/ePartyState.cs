namespace VYRClient;

/// <summary>The player's role in a party.</summary>
public enum ePartyState { None, Member, Master }
