namespace VYRShareLib;

/// <summary>The new quests of a category, which replace the old ones.</summary>
[Message(7005, 451)]
public partial class SC_QuestReset : IPacket
{
    [Wire(1)] public eQuestCategory category;
    [Wire(2)] public List<Quest> quests = [];
}
