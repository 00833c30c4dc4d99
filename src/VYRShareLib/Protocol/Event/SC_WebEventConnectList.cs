namespace VYRShareLib;

/// <summary>Today's play time and the rewards already taken for it.</summary>
[Message(14001, 534)]
public partial class SC_WebEventConnectList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int step;
    [Wire(3)] public int rewardValue;
    [Wire(4)] public int dailyPlayTimeSec;
}
