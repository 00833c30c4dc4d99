namespace VYRClient;

/// <summary>As what someone may have a card already.</summary>
public enum eCheckAlreadyParty { Party, Invite }
