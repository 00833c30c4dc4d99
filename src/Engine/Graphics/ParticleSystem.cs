using System.Numerics;

namespace Engine;

public enum ParticleShape { Point, Cone, Ball, Disc, Box }

public enum ParticleEnd { Nothing, Deactivate, Destroy }

/// <summary>
/// Sparks, smoke, leaves: many small pictures that are born, fly and fade. The numbers say how; every range runs
/// from X to Y and each particle takes its own value in it.
/// </summary>
public sealed class ParticleSystem : Renderer, IAnimate
{
    Particle[] _particles = [];
    Bounds _bounds;
    float _time, _owed;
    uint _seed;
    bool _burstDone;

    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    public bool PlaysOnWake { get; set; } = true;
    public int MaxParticles { get; set; } = 200;
    /// <summary>New particles in a second.</summary>
    public float Rate { get; set; } = 10;
    /// <summary>Particles born together at the beginning of each round.</summary>
    public int Burst { get; set; }

    public Vector2 StartLifetime { get; set; } = Vector2.One;
    /// <summary>Scales the lifetime of particles yet to be born; with a range of 1 to 1 it is the lifetime in seconds.</summary>
    public float StartLifetimeMultiplier { get; set; } = 1;
    public Vector2 StartSpeed { get; set; } = Vector2.One;
    public Vector2 StartSize { get; set; } = new(0.2f);
    /// <summary>Degrees.</summary>
    public Vector2 StartAngle { get; set; }
    /// <summary>Degrees in a second.</summary>
    public Vector2 Spin { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = new(1, 1, 1, 0);
    /// <summary>The size at the end as a share of the size at birth.</summary>
    public float EndSize { get; set; } = 1;
    /// <summary>The share of the life in which a particle fades in.</summary>
    public float FadeIn { get; set; } = 0.1f;
    public float Gravity { get; set; }
    /// <summary>The share of its speed that a particle loses in a second.</summary>
    public float Drag { get; set; }
    /// <summary>How much longer than wide a particle is for each metre a second.</summary>
    public float Stretch { get; set; }

    public ParticleShape Shape { get; set; }
    /// <summary>Radius of a cone's foot, ball or disc; half the edges of a box.</summary>
    public Vector3 ShapeSize { get; set; } = new(0.1f);
    /// <summary>How far a cone opens, in degrees from its forward direction.</summary>
    public float ShapeAngle { get; set; } = 25;
    /// <summary>True when particles stay behind as the object moves.</summary>
    public bool StaysInWorld { get; set; }
    public ParticleEnd End { get; set; }
    /// <summary>Playback speed.</summary>
    public float Speed { get; set; } = 1;

    public bool IsEmitting { get; private set; }
    public bool IsPaused { get; private set; }
    /// <summary>True from the start until the last particle has gone, except while paused.</summary>
    public bool IsPlaying => !IsPaused && (IsEmitting || Count > 0);
    public int Count { get; private set; }
    public ReadOnlySpan<Particle> Particles => _particles.AsSpan(0, Count);

    public override Bounds Bounds => StaysInWorld ? _bounds : _bounds.Transform(Transform.ToWorld);

    /// <summary>Starts, or goes on after a pause.</summary>
    public void Play(bool childrenToo = true)
    {
        if (!IsPaused || !IsEmitting && Count == 0)
        {
            if (!IsEmitting) Restart();
            IsEmitting = true;
        }
        IsPaused = false;
        if (childrenToo) ForChildren(static (child, _) => child.Play(false), 0);
    }

    public void Pause(bool childrenToo = true)
    {
        IsPaused = true;
        if (childrenToo) ForChildren(static (child, _) => child.Pause(false), 0);
    }

    /// <summary>No new particles are born; those alive live on.</summary>
    public void StopEmitting(bool childrenToo = true)
    {
        IsEmitting = false;
        if (childrenToo) ForChildren(static (child, _) => child.StopEmitting(false), 0);
    }

    public void StopAndClear(bool childrenToo = true)
    {
        IsEmitting = IsPaused = false;
        Restart();
        Count = 0;
        if (childrenToo) ForChildren(static (child, _) => child.StopAndClear(false), 0);
    }

    /// <summary>Begins anew, runs so many seconds at once and then stands still until it is played.</summary>
    public void Simulate(float seconds, bool childrenToo = true)
    {
        const float step = 1f / 30;
        Restart();
        Count = 0;
        IsEmitting = true;
        // Whoever looks at a moment long after the end sees the same as at its end.
        for (var left = Math.Min(seconds, 60); left > 0; left -= step) Advance(Math.Min(step, left));
        IsPaused = true;
        if (childrenToo) ForChildren(static (child, t) => child.Simulate(t, false), seconds);
    }

    public void Animate(float seconds)
    {
        if (IsPaused || !IsEmitting && Count == 0) return;
        Advance(seconds * Speed);
        if (IsEmitting || Count > 0) return;
        if (End == ParticleEnd.Deactivate) Object.SetActive(false);
        else if (End == ParticleEnd.Destroy) Destroy(Object);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysOnWake) Play(false);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        IsEmitting = false;
        Count = 0;
    }

    void Restart()
    {
        _time = _owed = 0;
        _burstDone = false;
        if (_seed == 0) _seed = (uint)InstanceId * 2654435761u | 1;
    }

    void ForChildren(Action<ParticleSystem, float> action, float value) => ForChildren(Transform, action, value);

    static void ForChildren(Transform at, Action<ParticleSystem, float> action, float value)
    {
        for (var i = 0; i < at.ChildCount; i++)
        {
            var child = at.Children[i];
            var system = child.Object.GetComponent<ParticleSystem>();
            if (system != null) action(system, value);
            ForChildren(child, action, value);
        }
    }

    void Advance(float seconds)
    {
        if (seconds <= 0) return;
        Move(seconds);
        if (IsEmitting) Emit(seconds);
        Measure();
    }

    void Move(float seconds)
    {
        var fall = new Vector3(0, -9.81f * Gravity * seconds, 0);
        var keep = MathF.Max(0, 1 - Drag * seconds);
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                _particles[i--] = _particles[--Count];
                continue;
            }
            particle.Velocity = (particle.Velocity + fall) * keep;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
        }
    }

    void Emit(float seconds)
    {
        if (!_burstDone)
        {
            _burstDone = true;
            for (var i = 0; i < Burst; i++) Bear();
        }
        var active = Loops ? seconds : Math.Clamp(Duration - _time, 0, seconds);
        _owed += active * Rate;
        for (; _owed >= 1; _owed--) Bear();
        _time += seconds;
        if (_time < Duration) return;
        if (Loops)
        {
            _time = Duration > 0 ? _time % Duration : 0;
            _burstDone = false;
        }
        else IsEmitting = false;
    }

    void Bear()
    {
        if (Count >= MaxParticles) return;
        if (Count == _particles.Length) Array.Resize(ref _particles, Math.Min(MaxParticles, Math.Max(16, Count * 2)));
        var (place, way) = Birthplace();
        if (StaysInWorld)
        {
            place = Transform.TransformPoint(place);
            way = Transform.TransformDirection(way);
        }
        _particles[Count++] = new Particle
        {
            Position = place, Velocity = way * In(StartSpeed), Lifetime = In(StartLifetime) * StartLifetimeMultiplier,
            Size = In(StartSize), Angle = In(StartAngle), Spin = In(Spin), Color = StartColor,
        };
    }

    (Vector3 Place, Vector3 Way) Birthplace()
    {
        switch (Shape)
        {
            case ParticleShape.Cone:
            {
                var around = Next() * MathF.Tau;
                var out_ = MathF.Sqrt(Next());
                var side = new Vector3(MathF.Cos(around), MathF.Sin(around), 0);
                var tilt = ShapeAngle * out_ * MathF.PI / 180;
                return (side * out_ * ShapeSize.X, side * MathF.Sin(tilt) + Vector3.UnitZ * MathF.Cos(tilt));
            }
            case ParticleShape.Ball:
            {
                var z = Next() * 2 - 1;
                var around = Next() * MathF.Tau;
                var flat = MathF.Sqrt(1 - z * z);
                var way = new Vector3(MathF.Cos(around) * flat, MathF.Sin(around) * flat, z);
                return (way * MathF.Cbrt(Next()) * ShapeSize.X, way);
            }
            case ParticleShape.Disc:
            {
                var around = Next() * MathF.Tau;
                var way = new Vector3(MathF.Cos(around), 0, MathF.Sin(around));
                return (way * MathF.Sqrt(Next()) * ShapeSize.X, Vector3.UnitY);
            }
            case ParticleShape.Box:
                return (new Vector3(Next() * 2 - 1, Next() * 2 - 1, Next() * 2 - 1) * ShapeSize, Vector3.UnitZ);
            default:
                return (Vector3.Zero, Vector3.UnitZ);
        }
    }

    void Measure()
    {
        if (Count == 0)
        {
            _bounds = new Bounds(StaysInWorld ? Transform.Position : Vector3.Zero, Vector3.Zero);
            return;
        }
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < Count; i++)
        {
            var size = new Vector3(_particles[i].Size * Math.Max(1, EndSize));
            min = Vector3.Min(min, _particles[i].Position - size);
            max = Vector3.Max(max, _particles[i].Position + size);
        }
        _bounds = Bounds.FromMinMax(min, max);
    }

    float In(Vector2 range) => range.X + (range.Y - range.X) * Next();

    float Next()
    {
        _seed ^= _seed << 13;
        _seed ^= _seed >> 17;
        _seed ^= _seed << 5;
        return (_seed >> 8) * (1f / (1 << 24));
    }
}
