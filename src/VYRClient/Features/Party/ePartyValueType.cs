namespace VYRClient;

/// <summary>Values of a party member that the server updates.</summary>
public enum ePartyValueType { ZoneId, HP }
