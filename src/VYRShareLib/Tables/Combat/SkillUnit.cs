namespace VYRShareLib;

/// <summary>One step of a skill. Times are milliseconds from its start, distances tenths of a world unit, angles whole degrees.</summary>
[TableRecord]
public partial class SkillUnit : ISkillEditorData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual string? name { get; set; }
    [Index(2), RefersTo("SkillUnit.id")] public virtual int[]? link { get; set; }
    [Index(3), RefersTo("EffectData.id")] public virtual int effectId { get; set; }
    [Index(4)] public virtual bool applyTimeEffect { get; set; } // whether later hits show their effect too
    [Index(5), RefersTo("SkillClipData.id")] public virtual int aniId { get; set; }
    [Index(6)] public virtual int endTime { get; set; }
    [Index(7)] public virtual eSkillMoveType move { get; set; }
    [Index(8)] public virtual float moveParam { get; set; } // speed at the start of the movement; clients read it as an easing kind
    [Index(9), RefersTo("EffectData.id")] public virtual int projectileId { get; set; }
    [Index(10)] public virtual short[]? applyTime { get; set; } // one for each hit
    [Index(11)] public virtual short[]? skipTime { get; set; }
    [Index(12)] public virtual short[]? skipTimeDue { get; set; }
    [Index(13), RefersTo("StatusEffect.id")] public virtual int statusEffectId { get; set; }
    [Index(14)] public virtual eSkillFuncType funcType { get; set; }
    [Index(15)] public virtual int funcParam { get; set; }
    [Index(16)] public virtual int funcParam2 { get; set; }
    [Index(17)] public virtual int aggroValue { get; set; }
    [Index(18)] public virtual short criticalRate { get; set; }
    [Index(19)] public virtual byte isReCalcArea { get; set; }
    [Index(20)] public virtual eSkillScopeType scopeType { get; set; }
    [Index(21)] public virtual eSkillStartPos scopePos { get; set; }
    [Index(22)] public virtual eTargetFilter targetFilter { get; set; }
    [Index(23)] public virtual float[]? scopeOffset { get; set; } // x to the side and y in the user's direction, in world units
    [Index(24)] public virtual short scopeRange1 { get; set; } // radius or length; also the distance that the user moves
    [Index(25)] public virtual short scopeRange2 { get; set; } // half the width, or the whole angle of a fan
    [Index(26)] public virtual byte targetNum { get; set; }
    [Index(27)] public virtual float calcScopeRange1Scaled { get; set; }
    [Index(28)] public virtual float calcScopeRadiusScaledSquared { get; set; }
    [Index(29)] public virtual float calcScopeRange2Scaled { get; set; }
    [Index(30)] public virtual float calcScopeHarfWidthScaledSquared { get; set; }
    [Index(31)] public virtual float calcScopeAngleHalfCos { get; set; }
    [Index(32)] public virtual float calcScopeAngleHalfSin { get; set; }
    [Index(33)] public virtual float calcScopeOffsetAngle { get; set; }
    [Index(34)] public virtual float calcScopeOffsetDistance { get; set; }
    [Index(35)] public virtual List<SkillUnit>? linkUnit { get; set; } = [];
    [Index(36)] public virtual byte isTrackingTarget { get; set; }
    [Index(37)] public virtual byte applyMainTarget { get; set; }
    [Index(38)] public virtual float applyAttSpeedRate { get; set; }

    // Set when the tables are linked.
    [JsonIgnore] public StatusEffect? statusEffect { get; private set; }
    [JsonIgnore] public SkillClipData? clipData { get; private set; }
}
