namespace VYRShareLib;

/// <summary>The rewards for reaching levels.</summary>
[Message(14017, 550)]
public partial class SC_WebEventLevelupList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int stepCondition;
    [Wire(3)] public int rewardValue;
}
