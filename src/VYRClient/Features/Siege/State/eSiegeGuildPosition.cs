namespace VYRClient;

/// <summary>Marks on name cards. GuildMaster shows a crown. GuildMember is not used.</summary>
public enum eSiegeGuildPosition { None, GuildMember, GuildMaster }
