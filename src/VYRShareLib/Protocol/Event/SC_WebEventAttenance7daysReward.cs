namespace VYRShareLib;

/// <summary>The days whose reward was taken, as a bit mask: day 1 is the lowest bit.</summary>
[Message(14023, 556)]
public partial class SC_WebEventAttenance7daysReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int rewardValue;
    [Wire(3)] public int stepCondition;
}
