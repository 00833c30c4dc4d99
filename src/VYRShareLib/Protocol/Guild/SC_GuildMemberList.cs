namespace VYRShareLib;

/// <summary>The player's own guild, with its members, applicants and invited characters.</summary>
[Message(3917, 255)]
public partial class SC_GuildMemberList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<GuildMember> memberList = [];
    [Wire(3)] public Guild guild = new();
    [Wire(4)] public List<GuildRelation> relationList = [];
}
