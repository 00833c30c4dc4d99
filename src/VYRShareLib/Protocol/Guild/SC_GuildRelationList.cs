namespace VYRShareLib;

/// <summary>A changed relation between the guild and another one.</summary>
[Message(3929, 262)]
public partial class SC_GuildRelationList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eGuildCommand cmd;
    [Wire(3)] public Guild guild = new();
    [Wire(4)] public GuildRelation guildRelation = new();
    [Wire(5)] public List<GuildRelation> relationList = [];
    [Wire(6)] public bool isNotify; // whether the other guild changed it
}
