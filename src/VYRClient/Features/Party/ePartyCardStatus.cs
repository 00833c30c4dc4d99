namespace VYRClient;

/// <summary>Contents of a party card.</summary>
public enum ePartyCardStatus { None, Party, Invite, Empty }
