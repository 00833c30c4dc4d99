namespace VYRShareLib;

/// <summary>The new holder of the crown, and the teams' new sides.</summary>
[Message(11081, 467)]
public partial class SC_SiegeChangeTeamNotify : IPacket
{
    [Wire(1)] public long crownOwnerCharGuId;
    [Wire(2)] public long crownOwnerGuildId;
    [Wire(3)] public eSiegeTeamType aTeamType;
    [Wire(4)] public eSiegeTeamType bTeamType;
    [Wire(5)] public bool isMessage; // true if the sides stay as they are
}
