namespace VYRShareLib;

/// <summary>The guilds that the character applied to or was invited by.</summary>
[Message(3921, 257)]
public partial class SC_GuildWaitingList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<WaitingGuildUnit> memberList = [];
}
