namespace VYRShareLib;

/// <summary>The crown has a new holder, and the sides change.</summary>
[Message(11081, 467)]
public partial class SC_SiegeChangeTeamNotify : IPacket
{
    [Wire(1)] public long crownOwnerCharGuId;
    [Wire(2)] public long crownOwnerGuildId;
    [Wire(3)] public eSiegeTeamType aTeamType;
    [Wire(4)] public eSiegeTeamType bTeamType;
    [Wire(5)] public bool isMessage; // the sides stay as they are
}
