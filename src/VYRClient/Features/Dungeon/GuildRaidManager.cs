namespace VYRClient;

public partial class GuildRaidManager
{
    public static bool IsGuildRaidZoneCurrentZone() => false;
}
