namespace VYRClient;

/// <summary>What a name card shows of a player's standing at a castle. The master has the crown.</summary>
public enum eSiegeGuildPosition { None, GuildMember, GuildMaster }
