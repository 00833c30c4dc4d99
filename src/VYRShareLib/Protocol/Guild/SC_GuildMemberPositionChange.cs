namespace VYRShareLib;

/// <summary>A member's new position in the guild.</summary>
[Message(3919, 258)]
public partial class SC_GuildMemberPositionChange : IPacket
{
    [Wire(1)] public eGuildCommand cmd;
    [Wire(2)] public eGuildMemberPosition position;
    [Wire(3)] public Guild guild = new();
    [Wire(4)] public string? targetName;
    [Wire(5)] public long targetCharGuId;
}
