namespace VYRClient;

/// <summary>Marks on name cards. GuildMaster marks a castle's lord or the holder of the siege's crown.</summary>
public enum eSiegeGuildPosition { None, GuildMember, GuildMaster }
