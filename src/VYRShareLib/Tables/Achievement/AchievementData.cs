namespace VYRShareLib;

/// <summary>An achievement, or one step of a chain.</summary>
[TableRecord]
public partial class AchievementData : QuestData
{
    [Index(100)] public virtual eBelongType achievementBelong { get; set; }
    [Index(101)] public virtual byte isDefault { get; set; } // the first step
    [Index(102), RefersTo("AchievementData.questId")] public virtual int nextId { get; set; } // 0 ends the chain
    [Index(103)] public virtual int defaultId { get; set; } // the first step of its chain
    [Index(104)] public virtual int step { get; set; } // from 1
    [Index(105)] public virtual eDisplayType displayType { get; set; }

    public override eQuestCategory questCategory => eQuestCategory.Achievement;
}
