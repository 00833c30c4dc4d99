namespace VYRShareLib;

/// <summary>Values that monsters, NPCs and field objects have in the character table.</summary>
[TableRecord]
public partial class NpcData
{
    [Index(1)] public virtual eSectionLevel sectionLevel { get; set; }
    [Index(2)] public virtual byte level { get; set; }
    [Index(3), TextKey] public virtual string? nickName { get; set; } // label of a boss on the zone map
    [Index(4)] public virtual eNPCType npcType { get; set; }
    [Index(5)] public virtual short npcTypeValue { get; set; } // depends on npcType; for a shop, its group
    [Index(6)] public virtual byte mobGrade { get; set; } // an eMonsterGrade
    [Index(7)] public virtual byte mobAi { get; set; } // above 0 the monster uses the skills of its skill group
    [Index(8)] public virtual bool isNotLookPCTalk { get; set; }
    [Index(9)] public virtual byte ally { get; set; }
}
