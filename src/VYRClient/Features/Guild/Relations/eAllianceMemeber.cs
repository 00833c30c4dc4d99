namespace VYRClient;

/// <summary>A player's rank in an alliance of guilds.</summary>
public enum eAllianceMemeber { None, master, member }
