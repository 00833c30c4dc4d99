namespace VYRShareLib;

/// <summary>The player's progress in the seven-day attendance event. In its bit masks, day 1 is the lowest bit.</summary>
[Message(14021, 554)]
public partial class SC_WebEventAttenance7daysList : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int rewardValue;
    [Wire(3)] public int stepCondition;
    [Wire(4)] public int step;
}
