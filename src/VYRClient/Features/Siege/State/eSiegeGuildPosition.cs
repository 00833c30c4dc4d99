namespace VYRClient;

/// <summary>Marks on name cards. GuildMaster is a crown, for the lord of a castle or the holder of the siege's crown. GuildMember is not used.</summary>
public enum eSiegeGuildPosition { None, GuildMember, GuildMaster }
