namespace VYRShareLib;

/// <summary>Quests that the character no longer has.</summary>
[Message(7009, 448)]
public partial class SC_QuestRemove : IPacket
{
    [Wire(1)] public List<int> questList = [];
}
