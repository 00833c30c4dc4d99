namespace VYRShareLib;

/// <summary>The guild's quests, and the members who took the rewards.</summary>
[Message(3941, 264)]
public partial class SC_GuildQuestList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<GuildQuest> questList = [];
    [Wire(3)] public List<GuildMemberQuest> memberList = [];
}
