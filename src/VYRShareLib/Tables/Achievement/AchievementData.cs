namespace VYRShareLib;

/// <summary>An achievement, or one step of a chain of achievements.</summary>
[TableRecord]
public partial class AchievementData : QuestData
{
    [Index(100)] public virtual eBelongType achievementBelong { get; set; }
    [Index(101)] public virtual byte isDefault { get; set; } // 1 for the first step of a chain
    [Index(102), RefersTo("AchievementData.questId")] public virtual int nextId { get; set; } // next step, 0 for none
    [Index(103)] public virtual int defaultId { get; set; } // questId of the chain's first step
    [Index(104)] public virtual int step { get; set; } // number in its chain, from 1
    [Index(105)] public virtual eDisplayType displayType { get; set; }

    public override eQuestCategory questCategory => eQuestCategory.Achievement;
}
