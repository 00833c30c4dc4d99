namespace VYRShareLib;

/// <summary>A guild and its relations to other guilds.</summary>
[Message(3915, 253)]
public partial class SC_GuildInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Guild guild = new();
    [Wire(3)] public bool update; // whether the client only stores the guild, and does not show it
    [Wire(4)] public List<GuildRelation> relationList = [];
}
