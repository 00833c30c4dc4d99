namespace VYRShareLib;

/// <summary>A place or a talk that quests and scripts refer to.</summary>
[TableRecord, TableUnion(nameof(CastType), typeof(AreaTriggerData), typeof(NPCTalkTriggerData))]
public abstract class EventTriggerData
{
    public abstract EventTriggerType CastType { get; }

    [Index(0)] public virtual int Id { get; set; }
    public virtual string? triggerName { get; set; } // for those who write tables

    public abstract eTriggerType GetEventType();

    /// <summary>Fills what other tables and the player's language decide. It may run again at any time.</summary>
    public virtual bool EngineConvert(DataManager dataManager) => true;
}
