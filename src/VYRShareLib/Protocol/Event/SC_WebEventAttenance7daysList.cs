namespace VYRShareLib;

/// <summary>The week's attendance. Days are bits, the first one lowest.</summary>
[Message(14021, 554)]
public partial class SC_WebEventAttenance7daysList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int rewardValue;
    [Wire(3)] public int stepCondition;
    [Wire(4)] public int step;
}
