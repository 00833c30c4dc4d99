namespace VYRShareLib;

/// <summary>The event rewards taken for reaching levels, as a bit mask: step 1 is the lowest bit.</summary>
[Message(14019, 552)]
public partial class SC_WebEventLevelReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int rewardValue;
    [Wire(3)] public int stepCondition;
}
