namespace VYRClient;

/// <summary>Content of a party card. Cards in the pool have None.</summary>
public enum ePartyCardStatus { None, Party, Invite, Empty }
