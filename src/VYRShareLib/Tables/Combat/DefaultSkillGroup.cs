namespace VYRShareLib;

/// <summary>A skill level that a player class or monster has, and how it is unlocked.</summary>
[TableRecord]
public partial class DefaultSkillGroup
{
    [Index(0)] public virtual int id { get; set; } // of the group
    [Index(1), RefersTo("SkillSequence.id")] public virtual int skillId { get; set; }
    [Index(2)] public virtual short skillLv { get; set; }
    [Index(3)] public virtual short skillUseRate { get; set; }
    [Index(4)] public virtual int requireLv { get; set; }
    [Index(5)] public virtual eSkillUnlockType skillUnlockType { get; set; }
    [Index(6)] public virtual int sPoint { get; set; } // cost in skill points, or itemId of the skill book
    [Index(7)] public virtual int defaultCoolTime { get; set; }
    [Index(8)] public virtual short slot { get; set; } // position in the skill window
    [Index(9)] public virtual short rare { get; set; }
    [Index(10)] public virtual int equipeffect { get; set; }
}
