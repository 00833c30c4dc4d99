using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>The ground that a unit of a skill covers. It points to where the main target stood when the user began, and counts whoever it touches.</summary>
readonly struct SkillArea
{
    readonly SkillUnit _unit;
    readonly Vector3 _ahead, _right;

    public SkillArea(SkillUnit unit, Actor user, Actor main, Vector3 ahead)
    {
        _unit = unit;
        _ahead = ahead;
        _right = new Vector3(_ahead.Z, 0, -_ahead.X);
        Origin = unit.scopePos == eSkillStartPos.Target ? main.Position : user.Position;
        if (unit.scopeOffset is [var across, var along])
            Origin += _right * across + _ahead * along;
    }

    public Vector3 Origin { get; }

    public static Vector3 Aim(Actor user, Actor main) => main.Position == user.Position ? user.Spot.GetFoward() : Vector3.Normalize(main.Position - user.Position);

    public bool Holds(Actor actor)
    {
        var way = actor.Position - Origin;
        var radius = actor.Ai.Radius;
        var distance = way.Length();
        var along = Vector3.Dot(way, _ahead);
        var reach = _unit.calcScopeRange1Scaled + radius;
        return _unit.scopeType switch
        {
            eSkillScopeType.All => true,
            eSkillScopeType.Circle => distance <= reach,
            eSkillScopeType.Fan => distance <= reach && (distance <= radius || along >= distance * _unit.calcScopeAngleHalfCos),
            eSkillScopeType.Square => along >= -radius && along <= reach && MathF.Abs(Vector3.Dot(way, _right)) <= _unit.calcScopeRange2Scaled + radius,
            _ => false,
        };
    }
}
