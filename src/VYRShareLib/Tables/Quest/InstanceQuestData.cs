namespace VYRShareLib;

/// <summary>A quest that begins by itself when a character enters a zone of its kind.</summary>
[TableRecord]
public partial class InstanceQuestData : LevelQuestData
{
    [Index(200)] public virtual eInstanceQuestType instanceType { get; set; }
    [Index(201)] [RefersTo("ZoneSettingData.zoneId")] public virtual int value1 { get; set; }
    [Index(202)] public virtual int value2 { get; set; } // the team; 0 for any in a siege
    [Index(203)] public virtual int value3 { get; set; }
    [Index(204)] public virtual int value4 { get; set; }

    public override eQuestCategory questCategory => eQuestCategory.Instance;
}
