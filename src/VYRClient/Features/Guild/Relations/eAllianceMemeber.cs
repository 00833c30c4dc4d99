namespace VYRClient;

/// <summary>A player's rank in the Coral or Jade alliance.</summary>
public enum eAllianceMemeber { None, master, member }
