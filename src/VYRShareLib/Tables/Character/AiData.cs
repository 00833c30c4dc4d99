namespace VYRShareLib;

/// <summary>Behaviour of a monster or NPC.</summary>
[TableRecord]
public partial class AiData
{
    [Index(3)] public virtual eRelationship relationship { get; set; }
    [Index(4)] public virtual byte aggressive { get; set; }
    [Index(5)] public virtual byte noMove { get; set; }
    [Index(6)] public virtual short fieldSpeed { get; set; }
    [Index(7)] public virtual short battleSpeed { get; set; }
    [Index(8)] public virtual int targetingPattern { get; set; }
    [Index(9)] public virtual byte sight { get; set; } // in world units
    [Index(10)] public virtual short range { get; set; } // of a normal attack, in tenths of a world unit
    [Index(11), RefersTo("DefaultSkillGroup.id")] public virtual short useSkillGroupId { get; set; }
    [Index(12)] public virtual short weaponOutTime { get; set; }
    [Index(13), RefersTo("AIEventGroup.groupId")] public virtual int aiEventGroupId { get; set; }
}
