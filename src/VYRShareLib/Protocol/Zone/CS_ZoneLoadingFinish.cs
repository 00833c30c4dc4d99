namespace VYRShareLib;

/// <summary>Reports that the client has loaded the zone.</summary>
[Message(4002, 581, Locks = true)]
public partial class CS_ZoneLoadingFinish : ZonePacket<CS_ZoneLoadingFinish>
{
    [Wire(2)] public long navmeshVersion; // when the client's navmesh was built, in ticks
}
