namespace VYRShareLib;

/// <summary>The world boss of today, 0 for none.</summary>
[Message(4712, 576, Releases = 4711)]
public partial class SC_WorldBossRaidInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int dataId;
}
