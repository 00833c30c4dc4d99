namespace VYRShareLib;

/// <summary>A quest that was completed or failed.</summary>
[Message(7011, 450)]
public partial class SC_QuestComplete : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int questId;
    [Wire(3)] public int characterzId;
    [Wire(4)] public int[] args = new int[3]; // received values are appended to these three zeros
    [Wire(5)] public bool failed;
    [Wire(6)] public eQuestFailType failType;
}
