namespace VYRShareLib;

/// <summary>The rewarded quest, and the items that it used up.</summary>
[Message(7001, 445)]
public partial class SC_QuestReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int questId;
    [Wire(3)] public List<TargetItem> usedItems = []; // counts are what is left
}
