/*
 * Tests which actors a skill unit covers when it takes effect. Skills.UseUnit fixes the direction
 * with Aim as the unit starts. TargetsOf builds the area only at the hit, so Origin reflects
 * movement in between.
 */
using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>The area in which a <see cref="SkillUnit"/> hits actors. An actor's radius adds to the area's range.</summary>
readonly struct SkillArea
{
    readonly SkillUnit _unit;
    readonly Vector3 _forward, _right;

    public SkillArea(SkillUnit unit, Actor user, Actor main, Vector3 forward)
    {
        _unit = unit;
        _forward = forward;
        _right = new Vector3(_forward.Z, 0, -_forward.X);
        Origin = unit.scopePos == eSkillStartPos.Target ? main.Position : user.Position;
        if (unit.scopeOffset is [var across, var along])
            Origin += _right * across + _forward * along;
    }

    public Vector3 Origin { get; }

    /// <summary>
    /// Equal positions use the user's facing, because normalizing a zero vector gives NaN.
    /// </summary>
    public static Vector3 Aim(Actor user, Actor main) => main.Position == user.Position ? user.Spot.GetFoward() : Vector3.Normalize(main.Position - user.Position);

    public bool Contains(Actor actor)
    {
        var offset = actor.Position - Origin;
        var radius = actor.Ai.Radius;
        var distance = offset.Length();
        var along = Vector3.Dot(offset, _forward);
        var reach = _unit.calcScopeRange1Scaled + radius;
        // Fan at half-angle cosine 0.5 and distance 4 needs along of at least 2, but an actor
        // overlapping Origin is hit at any angle. Square reaches forward from Origin, and range 2
        // to either side. Single yields false, because TargetsOf adds the main target itself.
        return _unit.scopeType switch
        {
            eSkillScopeType.All => true,
            eSkillScopeType.Circle => distance <= reach,
            eSkillScopeType.Fan => distance <= reach && (distance <= radius || along >= distance * _unit.calcScopeAngleHalfCos),
            eSkillScopeType.Square => along >= -radius && along <= reach && MathF.Abs(Vector3.Dot(offset, _right)) <= _unit.calcScopeRange2Scaled + radius,
            _ => false,
        };
    }
}
