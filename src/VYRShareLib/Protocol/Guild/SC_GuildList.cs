namespace VYRShareLib;

/// <summary>Guilds that the player could join, and the guild that the player applied to or was invited by.</summary>
[Message(3913, 249)]
public partial class SC_GuildList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eGuildListSortType sortType;
    [Wire(3)] public List<GuildSimple> recommendList = new(20);
    [Wire(4)] public GuildSimple guildInfo = new();
    [Wire(6)] public CommunityInfo communityInfo = new();
}
