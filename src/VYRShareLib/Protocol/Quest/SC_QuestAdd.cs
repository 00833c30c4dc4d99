namespace VYRShareLib;

/// <summary>Quests that the character received.</summary>
[Message(7003, 447)]
public partial class SC_QuestAdd : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<int> questList = [];
}
