namespace VYRClient;

/// <summary>Values of a member that the server updates.</summary>
public enum ePartyValueType { ZoneId, HP }
