using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>In a fight the camera goes slowly around the hero until he no longer hides his foe, and then rests.</summary>
public partial class CameraControllerFollowTarget
{
    /// <summary>In degrees a second, and what it gains in one.</summary>
    const float FastestRound = 20, RoundGain = 40;
    /// <summary>The speed for each degree that is left, and the degrees that are not worth a move.</summary>
    const float RoundEase = 2, RoundDone = 1;
    /// <summary>In degrees away from the line through hero and foe.</summary>
    const float WidestRound = 40;
    /// <summary>Whoever lets go of the camera or the keys in a fight may be about to take them again.</summary>
    const float HandPause = 3, StepPause = 1, RoundPause = 1;
    const float HalfHero = 0.5f;
    /// <summary>The share of his way aside at which a foe counts as hidden, and the share of his height that must be.</summary>
    const float HiddenAside = 0.5f, HiddenHeight = 0.3f;

    /// <summary>1 while the foe comes out on the right, -1 on the left, 0 while the camera rests.</summary>
    int _roundSide;
    float _roundSpeed, _nextRound;

    void GoAroundHero(bool isTurnedByHand, ref Vector3 angles, float dt)
    {
        var player = ZonePlayer.Instance;
        if (isTurnedByHand || Input.IsSteering)
            RestFor(HandPause);
        else if (player.IsWalkedByHand)
            RestFor(StepPause);
        if (Clock.Time < _nextRound)
            return;
        var foe = player.IsBattleState && player.isCanInputcontrol && !UIManager.Instance.IsHudBehindTalk && _focus is null ? player.curEnemy.Get() : null;
        if (foe == null || !foe.charAi.IsAlive() || wayShare < 1)
        {
            RestFor(0);
            return;
        }
        // Behind him the hero hides more than his own width.
        float away = followTarget!.Position.Distance2D(foe.Transform.Position), aside = HalfHero * (distance + away) / distance + foe.charAi.Radius;
        if (_roundSide == 0 && IsHidden(foe, away, aside))
            _roundSide = FreeSide(foe, aside);
        if (_roundSide == 0)
            return;
        float way = Signed(YawBeside(foe.Transform.Position, aside, _roundSide) - angles.Y), speed = Math.Clamp(way * RoundEase, -FastestRound, FastestRound);
        _roundSpeed += Math.Clamp(speed - _roundSpeed, -RoundGain * dt, RoundGain * dt);
        angles.Y += _roundSpeed * dt;
        if (MathF.Abs(way) < RoundDone)
            RestFor(RoundPause);
    }

    void RestFor(float seconds) => (_roundSide, _roundSpeed, _nextRound) = (0, 0, MathF.Max(_nextRound, Clock.Time + seconds));

    /// <summary>Straight behind the hero, and not so tall or so far away that he is seen over the hero's head.</summary>
    bool IsHidden(ZoneCharacterControl foe, float away, float aside)
    {
        var way = foe.Transform.Position - followTarget!.Position;
        if (Vector3.Dot(way, Transform.Forward) <= 0 || MathF.Abs(Vector3.Dot(way, Transform.Right)) > aside * HiddenAside)
            return false;
        float head = ZonePlayer.Instance.PC!.StandingHeight, eye = Transform.Position.Y - followTarget.Position.Y;
        float hidden = head - (eye - head) * away / Transform.Position.Distance2D(followTarget.Position) - way.Y;
        return hidden > foe.StandingHeight * HiddenHeight;
    }

    /// <summary>The nearer side, unless something stands there in the camera's way or before the foe.</summary>
    int FreeSide(ZoneCharacterControl foe, float aside)
    {
        int side = NearerSide(foe.Transform.Position);
        if (IsFree(side))
            return side;
        if (IsFree(-side))
            return -side;
        RestFor(RoundPause);
        return 0;

        bool IsFree(int side)
        {
            Vector3 place = foe.Transform.Position, look = CalcFollowTargetPos();
            var eye = CalcOrbitCameraPos(look, Angles.ToRotation(Transform.EulerAngles with { Y = YawBeside(place, aside, side) }), offsetFromTarget);
            return !IsBetween(look, eye, CameraRadius) && !IsBetween(eye, place + new Vector3(0, foe.StandingHeight / 2, 0), 0);
        }
    }

    static bool IsBetween(Vector3 from, Vector3 to, float radius) =>
        Casts.Sphere(from, radius, to - from, Vector3.Distance(from, to), collisionLayer, out _);

    int NearerSide(Vector3 place) => Vector3.Dot(place - followTarget!.Position, Transform.Right) < 0 ? -1 : 1;

    /// <summary>The direction from which a place is seen so many metres to the right of the hero, or to the left.</summary>
    float YawBeside(Vector3 place, float metres, int side)
    {
        var way = place - followTarget!.Position;
        float round = MathF.Asin(MathF.Min(1, metres / MathF.Max(way.Flat().Length(), 0.01f)));
        return way.GetAngle() - side * MathF.Min(float.RadiansToDegrees(round), WidestRound);
    }
}
