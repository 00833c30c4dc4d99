namespace VYRShareLib;

/// <summary>A new party or guild of a character in the zone.</summary>
[Message(8302, 426)]
public partial class SC_CommunityInfoChange : IPacket
{
    [Wire(1)] public int zId;
    [Wire(2)] public int partyId;
    [Wire(3)] public long guildId;
    [Wire(4)] public int allianceId;
}
