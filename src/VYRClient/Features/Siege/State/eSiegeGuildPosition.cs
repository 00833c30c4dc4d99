namespace VYRClient;

/// <summary>Marks on name cards. GuildMaster is a crown, for the lord of a castle or in the area of a siege for the crown's holder. GuildMember is not used.</summary>
public enum eSiegeGuildPosition { None, GuildMember, GuildMaster }
