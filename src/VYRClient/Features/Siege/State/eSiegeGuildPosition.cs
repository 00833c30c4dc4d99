namespace VYRClient;

/// <summary>Marks on name cards for members of the guild that owns a castle. The master's is a crown.</summary>
public enum eSiegeGuildPosition { None, GuildMember, GuildMaster }
