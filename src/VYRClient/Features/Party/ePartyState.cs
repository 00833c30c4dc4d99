namespace VYRClient;

/// <summary>The player's place in a party.</summary>
public enum ePartyState { None, Member, Master }
