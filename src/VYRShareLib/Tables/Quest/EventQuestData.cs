namespace VYRShareLib;

/// <summary>A quest that leads to a character's awakening.</summary>
[TableRecord]
public partial class EventQuestData : LevelQuestData, IGroupQuestData
{
    [Index(202)] public virtual int defaultId { get; set; } // the first quest of its chain
    [Index(203)] public virtual int step { get; set; } // from 1
    [Index(204)] public virtual int groupID { get; set; }
    [Index(205)] public virtual bool isHideCard { get; set; } // not on the quest tracker

    public override eQuestCategory questCategory => eQuestCategory.Event;
    public QuestData questData => this;
}
