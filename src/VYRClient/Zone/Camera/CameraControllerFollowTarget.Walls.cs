using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>While the hero walks by himself the camera turns around him to where no house is in its way, and goes on with that where he stops.</summary>
public partial class CameraControllerFollowTarget
{
    /// <summary>With so many metres behind the hero no house is in the picture.</summary>
    const float FreeWay = 9;
    /// <summary>In degrees: between two looks, a second, and what the speed gains in one.</summary>
    const float LookStep = 12, FastestTurn = 50, TurnGain = 100;
    /// <summary>The farthest look, in degrees. On a walk the hero is never seen from ahead: through a gate the camera rather follows him.</summary>
    const float WidestLook = 120, WidestOnWalk = 72;
    /// <summary>In metres: the turn begins before he is past the corner.</summary>
    const float StepsAhead = 4;
    const float RoomAtLens = 2;
    const float TurnEase = 2.5f, LookPause = 0.15f;

    /// <summary>Nobody has led him by hand since, or turned the camera.</summary>
    bool _walksByHimself;
    float _turnSpeed, _turnLeft, _nextLook;

    void TurnFromWalls(bool isTurnedByHand, ref Vector3 angles, Vector3 target, float dt)
    {
        var player = ZonePlayer.Instance;
        if (isTurnedByHand || Input.IsSteering || player.IsWalkedByHand || player.PC == null || followTarget != player.PC.Transform)
            (_walksByHimself, _nextLook) = (false, Clock.Time + HandPause);
        else if (Clock.Time >= _nextLook && !player.PC.GetLocomotion().IsStop)
            _walksByHimself = true;
        if (!_walksByHimself || !player.isCanInputcontrol || _focus is not null || player.IsBattleState && player.curEnemy.Get() != null)
        {
            (_turnSpeed, _turnLeft) = (0, 0);
            return;
        }
        if (Clock.Time >= _nextLook)
        {
            _turnLeft = WayToFreeSight(angles, target, MathF.Min(FreeWay, offsetFromTarget.Length()), WidestOnWalk);
            _nextLook = Clock.Time + LookPause;
        }
        float speed = Math.Clamp(_turnLeft * TurnEase, -FastestTurn, FastestTurn);
        _turnSpeed += Math.Clamp(speed - _turnSpeed, -TurnGain * dt, TurnGain * dt);
        angles.Y += _turnSpeed * dt;
        _turnLeft -= _turnSpeed * dt;
    }

    /// <summary>Who arrives with his back to a house would be seen from within it.</summary>
    bool IsInWall(Vector3 angles, Vector3 target) => ZonePlayer.OwnCharacter is { } own && followTarget == own.Transform
        && Casts.Sphere(target, CameraRadius, Vector3.Transform(offsetFromTarget, Angles.ToRotation(angles)), NearestToWall, collisionLayer, out _);

    /// <summary>The least turn leaves a corner beside the lens, over half the picture. It goes on where that stays free.</summary>
    float WayPastCorner(Vector3 angles, Vector3 target)
    {
        float wanted = offsetFromTarget.Length(), turn = WayToFreeSight(angles, target, wanted), past = turn + MathF.Sign(turn) * 2 * LookStep;
        return WayToFreeSight(angles with { Y = angles.Y + past }, target, wanted) == 0 ? past : turn;
    }

    /// <summary>The least turn after which nothing is in the way, in degrees; or that with the longest way, if it is worth one.</summary>
    float WayToFreeSight(Vector3 angles, Vector3 target, float wanted, float widest = WidestLook)
    {
        var ahead = ZonePlayer.Instance.PC!.GetLocomotion().IsStop ? Vector3.Zero : followTarget!.Forward * StepsAhead;
        float best = 0, longest = FreeWayAt(0) + 1;
        if (longest > wanted)
            return 0;
        // It goes on to the side to which it turns: between two houses it would swing.
        int first = _turnSpeed < 0 ? -1 : 1;
        for (float turn = LookStep; turn <= widest; turn += LookStep)
        {
            for (int side = first, tries = 0; tries < 2; side = -side, tries++)
            {
                float way = FreeWayAt(turn * side);
                if (way >= wanted)
                    return turn * side;
                if (way > longest)
                    (best, longest) = (turn * side, way);
            }
        }
        return best;

        float FreeWayAt(float turn)
        {
            var way = Vector3.Transform(offsetFromTarget, Angles.ToRotation(angles with { Y = angles.Y + turn, Z = 0 }));
            return MathF.Min(FreeWayFrom(target, way, wanted), FreeWayFrom(target + ahead, way, wanted));
        }
    }

    /// <summary>Towards the lens there has to be more room: what stands close beside it fills half the picture.</summary>
    static float FreeWayFrom(Vector3 look, Vector3 way, float wanted)
    {
        if (Casts.Sphere(look, CameraRadius, way, wanted, collisionLayer, out var hit))
            return hit.Distance;
        float half = wanted / 2;
        return Casts.Sphere(look + Vector3.Normalize(way) * half, RoomAtLens, way, half, collisionLayer, out hit) ? half + hit.Distance : wanted;
    }
}
