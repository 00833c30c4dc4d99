namespace VYRShareLib;

/// <summary>A page of the guilds that were found.</summary>
[Message(3925, 251, Releases = 3924)]
public partial class SC_GuildSearch : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<GuildSimple> guildList = [];
    [Wire(3)] public short totalPage;
    [Wire(4)] public int totalRow;
}
