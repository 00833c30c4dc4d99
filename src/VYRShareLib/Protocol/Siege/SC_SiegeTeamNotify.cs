namespace VYRShareLib;

/// <summary>The two teams that fight for a castle. It comes when bidding ends.</summary>
[Message(11075, 478)]
public partial class SC_SiegeTeamNotify : IPacket
{
    [Wire(1)] public int castleId;
    [Wire(2)] public string? aTeamGuildName;
    [Wire(3)] public eSiegeTeamType aTeamType;
    [Wire(4)] public string? bTeamGuildName;
    [Wire(5)] public eSiegeTeamType bTeamType;
}
