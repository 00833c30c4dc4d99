using System.Numerics;

namespace VYRShareLib;

public partial class SkillUnit
{
    public int EndTimeMs => endTime;
    public float EndTimeSec => endTime * 0.001f;
    [PublicAPI] public int ApplyTimeMs(int i) => applyTime![i];
    public float ApplyTimeSec(int i) => applyTime![i] * 0.001f;
    [PublicAPI] public float SkipTimeSec(int i) => skipTime![i] * 0.001f;
    [PublicAPI] public float SkipTimeDueSec(int i) => skipTimeDue![i] * 0.001f;
    public int CountSequentialDamage => applyTime?.Length ?? 0;
    public bool IsSequentialDamage => CountSequentialDamage > 1;

    public bool IsMoveSkill => move != eSkillMoveType.None;
    public float MoveDist => calcScopeRange1Scaled;

    /// <summary>Returns the user's speed, in world units per second, at the start of a movement over a distance.</summary>
    [PublicAPI] public float SpeedStart(float d) => moveParam > 0 ? moveParam : d / (endTime * 0.001f);

    public bool IsTrackingTarget => isTrackingTarget != 0;
    public bool IsApplyMainTarget => applyMainTarget != 0;
    public bool IsFriendlySkill => targetFilter is eTargetFilter.Friend or eTargetFilter.Self or eTargetFilter.Party;

    public bool IsAttackSkill => funcType == eSkillFuncType.Attack;
    public bool IsSummonSkill => funcType == eSkillFuncType.Summon;
    public bool IsAddStatusEffect => funcType == eSkillFuncType.AddStatusEffect;
    public bool IsRevival => funcType == eSkillFuncType.Revival;
    public bool IsZoneMove => funcType == eSkillFuncType.ZoneMove;
    public bool IsRemoveStatufEffect => funcType == eSkillFuncType.RemoveStatufEffect;
    public bool IsRandomAddStatusEffect => funcType == eSkillFuncType.RandomAddStatusEffect;
    public bool IsChangeSkillGroup => funcType == eSkillFuncType.ChangeSkillGroup;

    [PublicAPI]
    public eActionResultType GetActionResult() => funcType is eSkillFuncType.HpDiff or eSkillFuncType.HpPer or eSkillFuncType.HPRegen or eSkillFuncType.PotionRegen
        ? eActionResultType.SkillHeal
        : eActionResultType.SkillDamage;

    /// <summary>Returns the number of targets that the step provokes.</summary>
    [PublicAPI] public int GetTargetNum() => statusEffect?.unitList.Find(unit => unit.type == eStatusEffectUnit.ProvokeTargetNumber)?.amount ?? 0;

    public void AddLinkUnit(SkillUnit u) => (linkUnit ??= []).Add(u);
    public void SetstatusEffect(StatusEffect? s) => statusEffect = s;
    public SkillClipData? SetAniClip(SkillClipData? c) => clipData = c;

    /// <summary>Precomputes the values that hit tests of the step's area need. Table files store them.</summary>
    public void PreCalcScopeValues()
    {
        // The table has tenths of a unit.
        calcScopeRange1Scaled = scopeRange1 * 0.1f;
        calcScopeRadiusScaledSquared = calcScopeRange1Scaled * calcScopeRange1Scaled;
        calcScopeRange2Scaled = scopeRange2 * 0.1f;
        calcScopeHarfWidthScaledSquared = calcScopeRange2Scaled * calcScopeRange2Scaled;
        // For a fan, scopeRange2 is its whole angle instead of half the width.
        var halfAngle = scopeRange2 / 180f * Math.PI * 0.5;
        calcScopeAngleHalfCos = (float)Math.Cos(halfAngle);
        calcScopeAngleHalfSin = (float)Math.Sin(halfAngle);
        if (scopeOffset is not [var x, var y])
            return;
        var offset = new Vector2(x, y);
        calcScopeOffsetDistance = offset.Length();
        calcScopeOffsetAngle = DegreesFromFacing(offset);
    }

    /// <summary>Returns the angle to an offset, whose y axis points forwards. Negative on the left.</summary>
    static float DegreesFromFacing(Vector2 offset)
    {
        if (offset == Vector2.Zero)
            return 0;
        var angle = MathF.Acos(Vector2.Normalize(offset).Y) * VYRLibExtensions.DegreesPerRadian;
        return offset.X < 0 ? -angle : angle;
    }

    /// <summary>Returns a skill step with the area of a normal attack.</summary>
    public static SkillUnit ToSkillUnitForScopeAttack(AttackScope scope)
    {
        var unit = new SkillUnit
        {
            scopeType = scope.scopeType,
            scopePos = scope.scopePos,
            scopeOffset = scope.scopeOffset,
            scopeRange1 = scope.scopeRange1,
            scopeRange2 = scope.scopeRange2,
        };
        unit.PreCalcScopeValues();
        return unit;
    }

    public sealed class EditorDataID() : SkillEditorDataID("_SkillUnit_");

    public IEditorDataID GetIDForEditor() => new EditorDataID { id = id };
    public void SetIDFromEditor(IEditorDataID value) => id = ((EditorDataID)value).id;
    public Enum? GetTypeForEditor() => null;

    public void SetTypeFromEditor(Enum? type)
    {
    }
}
