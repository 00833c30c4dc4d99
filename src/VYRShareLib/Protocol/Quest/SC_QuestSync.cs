namespace VYRShareLib;

/// <summary>All quests of the character.</summary>
[Message(7020, 456)]
public partial class SC_QuestSync : IPacket
{
    [Wire(1)] public List<Quest> questList = [];
}
