namespace VYRShareLib;

/// <summary>A character of the zone has a new party or guild.</summary>
[Message(8302, 426)]
public partial class SC_CommunityInfoChange : IPacket
{
    [Wire(1)] public int zId;
    [Wire(2)] public int partyId;
    [Wire(3)] public long guildId;
    [Wire(4)] public int allianceId;
}
