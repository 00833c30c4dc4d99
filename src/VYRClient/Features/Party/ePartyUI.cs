namespace VYRClient;

/// <summary>The lists of the party's windows.</summary>
public enum ePartyUI { None = -1, Around, Friend, Guild, Recruit, Management, Request, Requested, _MAX }
