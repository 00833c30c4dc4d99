namespace VYRShareLib;

/// <summary>Guild and party of the selected character. An id of 0 means that it has none.</summary>
[Message(6017, 354, Releases = 6017)]
public partial class SC_Character_CommunityInfo : IPacket
{
    [Wire(1)] public Guild guild = new();
    [Wire(2)] public Party party = new();
    [Wire(3)] public string? joinAskGuildName;
    [Wire(4)] public string? invitedGuildName;
    [Wire(5)] public List<GuildRelation> relationList = [];
    [Wire(6)] public DateTime guildSecessionDate; // when the character last left a guild
    [Wire(7)] public bool isEnableAttend; // whether the character may attend its guild today
}
