namespace VYRClient;

/// <summary>Lists in the party windows, such as nearby players or guild members to invite.</summary>
public enum ePartyUI { None = -1, Around, Friend, Guild, Recruit, Management, Request, Requested, _MAX }
