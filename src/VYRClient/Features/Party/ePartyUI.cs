namespace VYRClient;

/// <summary>Tabs of <see cref="PopupParty"/>, which only has Around, Friend and Guild.</summary>
public enum ePartyUI { None = -1, Around, Friend, Guild, Recruit, Management, Request, Requested, _MAX }
