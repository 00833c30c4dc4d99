namespace VYRShareLib;

/// <summary>A quest of the journal, which can lead to other quests.</summary>
[TableRecord]
public abstract partial class LevelQuestData : QuestData
{
    [Index(100)] public virtual int recommendLevel { get; set; }
    [Index(101)] public virtual byte isDefault { get; set; } // 1 for the first quest of a chain
    [Index(102), RefersTo("QuestData.questId")] public virtual int[]? nextQuestId { get; set; } // read it with GetNextQuestIDs

    public bool IsDefault => isDefault != 0;
}
