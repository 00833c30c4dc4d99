namespace VYRClient;

/// <summary>Contents of a party card: a member, an invited player, or a free slot (Empty). None is a card in the pool.</summary>
public enum ePartyCardStatus { None, Party, Invite, Empty }
