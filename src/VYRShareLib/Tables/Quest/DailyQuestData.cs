namespace VYRShareLib;

/// <summary>A quest that is new every day.</summary>
[TableRecord]
public partial class DailyQuestData : LevelQuestData
{
    [Index(200)] public virtual int iconId { get; set; } // 0 to 11

    public override eQuestCategory questCategory => eQuestCategory.Daily;
}
