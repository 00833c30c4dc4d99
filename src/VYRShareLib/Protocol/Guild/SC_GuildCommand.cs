namespace VYRShareLib;

/// <summary>The outcome of a guild command, which another member may have given.</summary>
[Message(3911, 247)]
public partial class SC_GuildCommand : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eGuildCommand command;
    [Wire(3)] public string? targetCharName;
    [Wire(4)] public long targetCharGuId;
    [Wire(5)] public string? args;
    [Wire(6)] public long arg1;
    [Wire(7)] public long arg2;
    [Wire(8)] public Guild guild = new();
    [Wire(9)] public List<GuildRelation> relationList = [];
}
