namespace VYRClient;

/// <summary>What has changed about a member.</summary>
public enum ePartyValueType { ZoneId, HP }
