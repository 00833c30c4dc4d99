namespace VYRShareLib;

/// <summary>Today's world boss, or 0 if there is none.</summary>
[Message(4712, 576, Releases = 4711)]
public partial class SC_WorldBossRaidInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int dataId;
}
