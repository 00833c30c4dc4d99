namespace VYRClient;

/// <summary>Ranks in a union of guilds.</summary>
public enum eAllianceMemeber { None, master, member }
