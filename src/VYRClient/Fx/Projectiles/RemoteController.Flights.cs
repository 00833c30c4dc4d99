using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Coroutines for the kinds of ranged attacks, such as arrows and missiles.
public partial class RemoteController
{
    const float MinMissileSeconds = 5, MinHomingSeconds = 0.5f;

    /// <summary>Runs when the attack reaches its target. Empty, because the server decides about hits.</summary>
    void HitEvent() { }

    /// <summary>Returns the seconds of a flight. Projectiles without a speed arrive at once.</summary>
    static float FlightTime(float distance, EffectRemoteData data, float minimum = 0) => data.speed <= 0 ? 0 : MathF.Max(minimum, distance / data.speed);

    IEnumerator Arrow(EffectRemoteData data)
    {
        if (data.remoteDelay != 0)
            yield return Waiters.Seconds(data.remoteDelay);
        mEffect!.Play();
        var duration = FlightTime(mDist, data);
        if (data.v3StartDirection != Vector3.Zero)
        {
            // The arc bends towards v3StartDirection, so its centre lies on the other side.
            var centre = (mStartPos + mEndPos) * 0.5f - data.v3StartDirection;
            // Starts after 0, because LookAlong needs a movement in the first frame.
            for (var t = 0.001f; t < duration; t += Clock.Delta)
            {
                var before = Transform.Position;
                Transform.Position = centre + Turn(mStartPos - centre, mEndPos - centre, t / duration);
                LookAlong(Transform.Position - before);
                yield return null;
            }
        }
        else
        {
            for (float t = 0; t < duration; t += Clock.Delta)
            {
                Transform.Position = mStartPos + (mEndPos - mStartPos) * (t / duration);
                yield return null;
            }
        }
        // Shows the projectile at the end of its path for one frame.
        Transform.Position = mEndPos;
        yield return null;
        HitEvent();
        Finish();
    }

    /// <summary>Flies to a target, and follows it if it moves.</summary>
    IEnumerator Missile(EffectRemoteData data)
    {
        mEffect!.Play();
        var duration = FlightTime(mDist, data, MinMissileSeconds);
        Function[] eases = [EaseOf(data, axis: 0), EaseOf(data, axis: 1), EaseOf(data, axis: 2)];
        var previous = mStartPos;
        for (float t = 0; t < duration; t += Clock.Delta)
        {
            if (mEndTs != null && mEndTs.Position != mEndPos)
            {
                mEndPos = mEndTs.Position;
                duration = FlightTime(Vector3.Distance(mStartPos, mEndPos), data, MinHomingSeconds);
            }
            var next = Ease(eases, mStartPos, mEndPos - mStartPos, t, duration);
            Transform.Position = next;
            if (data.trackingDirection && next != previous)
            {
                LookAlong(next - previous);
                previous = next;
            }
            yield return null;
        }
        // Shows the projectile at the end of its path for one frame.
        Transform.Position = mEndPos;
        yield return null;
        HitEvent();
        Finish();
    }

    static Function EaseOf(EffectRemoteData data, int axis) => (data.easingType?.Count > axis ? Ease(data.easingType[axis]) : null) ?? Linear;

    /// <summary>Plays the effect at the target, without a flight.</summary>
    IEnumerator Rain(EffectRemoteData data)
    {
        Transform.Position = mEndPos;
        mEffect!.Play();
        yield return Waiters.Seconds(data.hitTime);
        HitEvent();
        yield return Waiters.Seconds(MathF.Max(data.lifeTime - data.hitTime, 0));
        Finish();
    }

    /// <summary>Plays the effect at the start of the path, and hits after the flight time.</summary>
    IEnumerator Chain(EffectRemoteData data)
    {
        mEffect!.Play();
        yield return Waiters.Seconds(FlightTime(mDist, data));
        // Hits one frame after the arrival, like the arrow and the missile.
        yield return null;
        HitEvent();
        Finish();
    }

    /// <summary>Interpolates between two vectors. Angle and length change evenly.</summary>
    static Vector3 Turn(Vector3 from, Vector3 to, float progress)
    {
        var fromLength = from.Length();
        var toLength = to.Length();
        if (fromLength == 0 || toLength == 0)
            return Vector3.Lerp(from, to, progress);
        var first = from / fromLength;
        var last = to / toLength;
        var cosine = Math.Clamp(Vector3.Dot(first, last), -1, 1);
        var across = (last - first * cosine).Normalized();
        // Uses any perpendicular direction for parallel vectors, because they define no plane of rotation.
        if (across == Vector3.Zero)
            across = Vector3.Cross(first, MathF.Abs(first.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX).Normalized();
        var (sine, along) = MathF.SinCos(MathF.Acos(cosine) * progress);
        return (first * along + across * sine) * (fromLength + (toLength - fromLength) * progress);
    }
}
