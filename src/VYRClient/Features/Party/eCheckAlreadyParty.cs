namespace VYRClient;

/// <summary>Kinds of cards that a player may have already.</summary>
public enum eCheckAlreadyParty { Party, Invite }
