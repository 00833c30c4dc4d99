namespace VYRClient;

/// <summary>Where to look for a player's card: among the party's members, or among the invited players.</summary>
public enum eCheckAlreadyParty { Party, Invite }
