/*
 * Advances the simulation by one time step: Move ages, removes and shifts the live particles, Emit
 * adds new ones through Spawn, and Measure encloses the result in _bounds. Live particles fill the
 * first Count slots of _particles in no fixed order. Positions are in the world if StaysInWorld is
 * set, otherwise in the object's own space, and _bounds follows the same choice.
 */
using System.Numerics;

namespace Engine;

// Creates and moves the particles.
public sealed partial class ParticleSystem
{
    void Advance(float seconds)
    {
        if (seconds <= 0)
            return;
        // Moving comes before emitting, so new particles are first shown at age 0 where they were
        // born. Measuring comes last to include them.
        Move(seconds);
        if (IsEmitting)
            Emit(seconds);
        Measure();
    }

    void Move(float seconds)
    {
        var fall = new Vector3(0, -9.81f * Gravity * seconds, 0);
        // Stops at 0, as a long step would otherwise reverse the velocity: Drag 5 over 0.25 s
        // gives 1 - 1.25, so 0.
        var keep = MathF.Max(0, 1 - Drag * seconds);
        var turn = Orbit == 0 ? Quaternion.Identity : Angles.ToRotation(0, Orbit * seconds, 0);
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                // The last particle takes the free slot, and is the next to be moved.
                Count--;
                _particles[i] = _particles[Count];
                i--;
                continue;
            }
            particle.Velocity = (particle.Velocity + fall) * keep;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            if (Sway != 0)
            {
                // Offsets the phase by the lifetime, so that particles do not sway in step.
                var (sin, cos) = MathF.SinCos(particle.Age * 1.6f + particle.Lifetime * 50);
                particle.Position += new Vector3(cos, 0, sin) * (Sway * seconds);
            }
            if (Orbit != 0)
            {
                // Turns about the origin of the particle's space. The velocity turns too, so that
                // the path bends with the circle.
                particle.Position = Vector3.Transform(particle.Position, turn);
                particle.Velocity = Vector3.Transform(particle.Velocity, turn);
            }
        }
    }

    /// <summary>
    /// Counts _time through the current cycle and spawns the burst and the steady flow due in this
    /// step. From _time -0.1, a step of 0.25 s leaves 0.15 s for emitting.
    /// </summary>
    void Emit(float seconds)
    {
        // _time is negative during the start delay.
        if (_time < 0)
        {
            _time += seconds;
            if (_time < 0)
                return;
            // Leaves out the start delay.
            seconds = _time;
            _time = 0;
        }
        if (!_burstDone)
        {
            _burstDone = true;
            for (var i = 0; i < Burst; i++)
                Spawn();
        }
        // Without looping, only the part of the step before Duration counts: at 0.9 of 1 s, a step
        // of 0.25 s emits for 0.1 s.
        var active = Loops ? seconds : Math.Clamp(Duration - _time, 0, seconds);
        // Carries fractions over between steps: at Rate 10 and steps of 0.05 s, every second step
        // spawns one.
        _owed += active * Rate;
        for (; _owed >= 1; _owed--)
            Spawn();
        _time += seconds;
        if (_time < Duration)
            return;
        if (Loops)
        {
            // Keeps the overshoot, so 1.15 of 1 s continues at 0.15. The next step spawns the new
            // cycle's burst.
            _time = Duration > 0 ? _time % Duration : 0;
            _burstDone = false;
        }
        else
            IsEmitting = false;
    }

    void Spawn()
    {
        // At the limit the particle is dropped, not postponed, because the callers count it as
        // spawned.
        if (Count >= MaxParticles)
            return;
        if (Count == _particles.Length)
            Array.Resize(ref _particles, Math.Min(MaxParticles, Math.Max(16, Count * 2)));
        var (place, way) = RandomStart();
        if (StaysInWorld)
        {
            place = Transform.TransformPoint(place);
            way = Transform.TransformDirection(way);
        }
        _particles[Count] = new Particle
        {
            Position = place, Velocity = way * RandomIn(StartSpeed), Lifetime = RandomIn(StartLifetime) * StartLifetimeMultiplier,
            Size = RandomIn(StartSize), Angle = RandomIn(StartAngle), Spin = RandomIn(Spin), Color = StartColor,
        };
        Count++;
    }

    (Vector3 Place, Vector3 Way) RandomStart()
    {
        switch (Shape)
        {
            case ParticleShape.Cone:
            {
                var around = NextRandom() * MathF.Tau;
                // The square root spreads points evenly over the area: 0.25 gives half the radius,
                // which encloses a quarter of the disc. The tilt grows with it, from 0 at the
                // centre to ShapeAngle at the rim.
                var outward = MathF.Sqrt(NextRandom());
                var side = new Vector3(MathF.Cos(around), MathF.Sin(around), 0);
                var tilt = ShapeAngle * outward * MathF.PI / 180;
                return (side * outward * ShapeSize.X, side * MathF.Sin(tilt) + Vector3.UnitZ * MathF.Cos(tilt));
            }
            case ParticleShape.Ball:
            {
                // An even height z, with the circle's radius at that height, gives directions
                // spread evenly over the sphere. The cube root below does the same for the volume.
                var z = NextRandom() * 2 - 1;
                var around = NextRandom() * MathF.Tau;
                var flat = MathF.Sqrt(1 - z * z);
                var way = new Vector3(MathF.Cos(around) * flat, MathF.Sin(around) * flat, z);
                return (way * MathF.Cbrt(NextRandom()) * ShapeSize.X, way);
            }
            case ParticleShape.Disc:
            {
                var around = NextRandom() * MathF.Tau;
                var way = new Vector3(MathF.Cos(around), 0, MathF.Sin(around));
                return (way * MathF.Sqrt(NextRandom()) * ShapeSize.X, Vector3.UnitY);
            }
            case ParticleShape.Ring:
            {
                var (sin, cos) = MathF.SinCos(NextRandom() * MathF.Tau);
                var (up, level) = MathF.SinCos(ShapeAngle * MathF.PI / 180);
                return (new Vector3(cos, 0, sin) * ShapeSize.X, new Vector3(cos * level, up, sin * level));
            }
            case ParticleShape.Box:
                return (new Vector3(NextRandom() * 2 - 1, NextRandom() * 2 - 1, NextRandom() * 2 - 1) * ShapeSize, Vector3.UnitZ);
            default:
                return (Vector3.Zero, Vector3.UnitZ);
        }
    }

    void Measure()
    {
        // Without this case, the extremes below would stay inverted, with min above max.
        if (Count == 0)
        {
            _bounds = new Bounds(StaysInWorld ? Transform.Position : Vector3.Zero, Vector3.Zero);
            return;
        }
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < Count; i++)
        {
            // Takes the larger of the first and last size, so the box holds for the whole
            // lifetime: Size 0.2 with EndSize 3 gives a margin of 0.6.
            var size = new Vector3(_particles[i].Size * Math.Max(1, EndSize) * Math.Max(1, Tallness));
            min = Vector3.Min(min, _particles[i].Position - size);
            max = Vector3.Max(max, _particles[i].Position + size);
        }
        _bounds = Bounds.FromMinMax(min, max);
    }

    float RandomIn(Vector2 range) => range.X + (range.Y - range.X) * NextRandom();

    /// <summary>Returns a number from 0 to 1, from a xorshift generator.</summary>
    float NextRandom()
    {
        _seed ^= _seed << 13;
        _seed ^= _seed >> 17;
        _seed ^= _seed << 5;
        // The upper 24 bits fit a float exactly, so the result can be 0 but stays below 1.
        return (_seed >> 8) * (1f / (1 << 24));
    }
}
