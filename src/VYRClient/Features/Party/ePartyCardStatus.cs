namespace VYRClient;

/// <summary>Content of a party card: a member (Party), an invited player (Invite), or a free slot (Empty). Cards in the pool have None.</summary>
public enum ePartyCardStatus { None, Party, Invite, Empty }
