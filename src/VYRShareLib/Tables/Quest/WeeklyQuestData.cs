namespace VYRShareLib;

/// <summary>A quest that is new every week.</summary>
[TableRecord]
public partial class WeeklyQuestData : LevelQuestData
{
    [Index(200)] public virtual int iconId { get; set; }

    public override eQuestCategory questCategory => eQuestCategory.Weekly;
}
