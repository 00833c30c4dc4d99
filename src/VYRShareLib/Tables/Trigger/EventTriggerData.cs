namespace VYRShareLib;

/// <summary>An area or a talk that quests and scripts refer to.</summary>
[TableRecord, TableUnion(nameof(CastType), typeof(AreaTriggerData), typeof(NPCTalkTriggerData))]
public abstract class EventTriggerData
{
    public abstract EventTriggerType CastType { get; }

    [Index(0)] public virtual int Id { get; set; }
    public virtual string? triggerName { get; set; } // note for editors of the table

    public abstract eTriggerType GetEventType();

    /// <summary>Sets the members that depend on other tables and on the player's language. May run again at any time.</summary>
    public virtual bool EngineConvert(DataManager dataManager) => true;
}
