namespace VYRShareLib;

/// <summary>Reports that a step of a quest is done.</summary>
[Message(7010, 449)]
public partial class CS_QuestComplete : ActorEventPacket<CS_QuestComplete>
{
    [Wire(1)] public int questId;
    [Wire(2)] public int characterzId;
    [Wire(3)] public int[] args = new int[3]; // received values are appended to these three zeros
}
