namespace VYRShareLib;

/// <summary>The rewards taken for today's play time.</summary>
[Message(14003, 536)]
public partial class SC_WebEventConnectReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int dailyPlayTimeSec;
    [Wire(3)] public int rewardValue;
}
