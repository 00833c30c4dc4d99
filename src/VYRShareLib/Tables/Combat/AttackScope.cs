namespace VYRShareLib;

/// <summary>Area of a normal attack.</summary>
[TableRecord]
public partial class AttackScope
{
    [Index(300)] public virtual int scopeLinkID { get; set; }
    [Index(301)] public virtual eSkillScopeType scopeType { get; set; }
    [Index(302)] public virtual eSkillStartPos scopePos { get; set; }
    [Index(303)] public virtual float[]? scopeOffset { get; set; } // x and y in world units
    [Index(304)] public virtual short scopeRange1 { get; set; } // tenths of a world unit
    [Index(305)] public virtual short scopeRange2 { get; set; } // tenths of a world unit, degrees for a fan
    [Index(306)] public virtual int AtkCount { get; set; }

    /// <summary>This area as a skill step. Null if the scopes were read from a table file.</summary>
    [JsonIgnore] public SkillUnit? su;
}
