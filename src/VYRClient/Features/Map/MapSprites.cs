namespace VYRClient;

/// <summary>The plain marks of a zone's map.</summary>
static class MapSprites
{
    public const string Player = "icon_player", PartyMember = "icon_user_party", GuildMate = "common_icon_map_user_guild";
    public const string Boss = "common_icon_map_boss_field", PathPoint = "common_icon_map_pathPoint", PathEnd = "common_icon_map_pathPointEnd";
}
