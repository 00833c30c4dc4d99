namespace VYRShareLib;

/// <summary>The outcome of an application, or of the reply to an invitation.</summary>
[Message(3903, 242, Releases = 3902)]
public partial class SC_GuildJoin : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? guildName;
    [Wire(3)] public bool cancelJoin;
    [Wire(4)] public Guild guild = new();
    [Wire(5)] public List<GuildMember> memberList = [];
    [Wire(6)] public string? inviterName;
    [Wire(7)] public long guildId;
    [Wire(8)] public bool isInvited;
    [Wire(9)] public List<GuildRelation> relationList = [];
}
