namespace VYRClient;

/// <summary>What a party's card shows.</summary>
public enum ePartyCardStatus { None, Party, Invite, Empty }
