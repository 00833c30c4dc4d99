namespace VYRClient;

/// <summary>A rank in a union.</summary>
public enum eAllianceMemeber { None, master, member }
