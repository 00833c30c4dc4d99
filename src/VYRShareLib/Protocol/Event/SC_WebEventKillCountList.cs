namespace VYRShareLib;

/// <summary>The number of monsters killed in the event.</summary>
[Message(14009, 542)]
public partial class SC_WebEventKillCountList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int totalKillCount;
    [Wire(3)] public int rewardValue;
}
