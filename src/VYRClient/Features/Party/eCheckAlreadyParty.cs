namespace VYRClient;

/// <summary>Kinds of party cards in which to look for a player: those of members, or those of invited players.</summary>
public enum eCheckAlreadyParty { Party, Invite }
