namespace VYRShareLib;

/// <summary>A quest of the main story.</summary>
[TableRecord]
public partial class EpicQuestData : LevelQuestData, IGroupQuestData
{
    public enum Category
    {
        Story = 0,
    }

    [Index(200)] public virtual string? deletedBehaviour { get; set; } // plays when the quest leaves the player's list
    [Index(201), RefersTo("QuestData.questId")] public virtual int[]? nextTutorialQuestId { get; set; }
    [Index(202)] public virtual int groupID { get; set; }
    [Index(203)] public virtual Category category { get; set; }

    public override eQuestCategory questCategory => eQuestCategory.Epic;
    public QuestData questData => this;
}
