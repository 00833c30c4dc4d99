namespace VYRShareLib;

/// <summary>The rewards taken for reaching levels.</summary>
[Message(14019, 552)]
public partial class SC_WebEventLevelReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int rewardValue;
    [Wire(3)] public int stepCondition;
}
