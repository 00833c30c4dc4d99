namespace VYRShareLib;

/// <summary>The state of the event rewards for reaching levels. In its bit masks, step 1 is the lowest bit.</summary>
[Message(14017, 550)]
public partial class SC_WebEventLevelupList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int stepCondition;
    [Wire(3)] public int rewardValue;
}
