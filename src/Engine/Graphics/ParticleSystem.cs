using System.Numerics;

namespace Engine;

/// <summary>
/// Creates, moves and fades many small images, such as sparks, smoke or leaves. Every <see cref="Vector2"/> is a range
/// from X to Y, in which each particle has its own value.
/// </summary>
public sealed partial class ParticleSystem : Renderer, IAnimate
{
    const int MaxParticles = 200;

    static readonly List<ParticleSystem> ShiningList = [];

    /// <summary>The active systems that give light while they have particles.</summary>
    public static IReadOnlyList<ParticleSystem> Shining => ShiningList;

    Particle[] _particles = [];
    Bounds _bounds;
    float _time, _owed;
    uint _seed;
    bool _burstDone, _awaitsEnd;

    public float Duration { get; set; } = 1;
    /// <summary>Seconds before the first cycle, each of which lasts <see cref="Duration"/>.</summary>
    public float Delay { get; set; }
    public bool Loops { get; set; }
    public bool PlaysOnWake { get; set; } = true;
    /// <summary>Whether the system starts with as many particles as it has after running for a while.</summary>
    public bool Prewarm { get; set; }
    /// <summary>New particles per second.</summary>
    public float Rate { get; set; } = 10;
    /// <summary>Particles created together at the beginning of each cycle.</summary>
    public int Burst { get; set; }

    public Vector2 StartLifetime { get; set; } = Vector2.One;
    /// <summary>Factor on the lifetime of new particles. If <see cref="StartLifetime"/> is 1 to 1, it is their lifetime in seconds.</summary>
    public float StartLifetimeMultiplier { get; set; } = 1;
    public Vector2 StartSpeed { get; set; } = Vector2.One;
    public Vector2 StartSize { get; set; } = new(0.2f);
    /// <summary>Degrees.</summary>
    public Vector2 StartAngle { get; set; }
    /// <summary>Degrees per second.</summary>
    public Vector2 Spin { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = new(1, 1, 1, 0);
    /// <summary>The size at the end divided by the size at birth.</summary>
    public float EndSize { get; set; } = 1;
    /// <summary>The fraction of its lifetime in which a particle fades in.</summary>
    public float FadeIn { get; set; } = 0.1f;
    /// <summary>The fraction of its lifetime for which a particle keeps its first colour.</summary>
    public float Hold { get; set; }
    /// <summary>Whether the size changes quickly at first and then ever more slowly, as in an explosion.</summary>
    public bool GrowsEarly { get; set; }
    /// <summary>The height of the image divided by its width.</summary>
    public float Tallness { get; set; } = 1;
    public ParticleFacing Facing { get; set; }
    /// <summary>Metres around the system in which its first particle lights ground and bodies; 0 for no light.</summary>
    public float LightRange { get; set; }
    /// <summary>Degrees per second at which particles circle the object's upright axis. Not together with <see cref="StaysInWorld"/>.</summary>
    public float Orbit { get; set; }
    public float Gravity { get; set; }
    /// <summary>The fraction of its speed that a particle loses per second.</summary>
    public float Drag { get; set; }
    /// <summary>Metres per second at which particles swing sideways, each at its own time, as falling leaves do.</summary>
    public float Sway { get; set; }
    /// <summary>Metres by which a particle is longer for each metre per second of its speed.</summary>
    public float Stretch { get; set; }

    public ParticleShape Shape { get; set; }
    /// <summary>The radius (X) of a cone's base, ball, disc or ring; half the edge lengths of a box.</summary>
    public Vector3 ShapeSize { get; set; } = new(0.1f);
    /// <summary>Degrees between a cone's side and its forward direction, or at which particles rise from a ring: 0 is level, 90 upright.</summary>
    public float ShapeAngle { get; set; } = 25;
    /// <summary>Whether particles stay behind when the object moves.</summary>
    public bool StaysInWorld { get; set; }
    public ParticleEnd End { get; set; }
    /// <summary>Playback speed.</summary>
    public float Speed { get; set; } = 1;

    public bool IsEmitting { get; private set; }
    public bool IsPaused { get; private set; }
    /// <summary>Whether the system is creating particles or has live ones, and is not paused.</summary>
    public bool IsPlaying => !IsPaused && (IsEmitting || Count > 0);
    public int Count { get; private set; }
    public ReadOnlySpan<Particle> Particles => _particles.AsSpan(0, Count);

    public override Bounds Bounds => StaysInWorld ? _bounds : _bounds.Transform(Transform.ToWorld);

    /// <summary>Returns a particle's current colour: it fades in, keeps its first colour for a while and passes into the last.</summary>
    public Color ColorOf(in Particle particle)
    {
        var t = particle.Progress;
        var color = Color.Lerp(particle.Color, EndColor * particle.Color, Math.Max(0, t - Hold) / Math.Max(1 - Hold, 1e-3f));
        return t < FadeIn ? color.WithAlpha(color.A * t / FadeIn) : color;
    }

    /// <summary>Starts the system, or resumes it after a pause.</summary>
    public void Play(bool childrenToo = true)
    {
        var onlyResumes = IsPaused && (IsEmitting || Count > 0);
        if (!onlyResumes)
        {
            var isNew = !IsEmitting;
            if (isNew)
                Rewind();
            IsEmitting = true;
            if (isNew && Prewarm)
                Fill();
        }
        IsPaused = false;
        if (childrenToo)
            ForAllBelow(static (child, _) => child.Play(childrenToo: false));
    }

    public void Pause(bool childrenToo = true)
    {
        IsPaused = true;
        if (childrenToo)
            ForAllBelow(static (child, _) => child.Pause(childrenToo: false));
    }

    /// <summary>Stops creating particles. The existing ones stay until their lifetime ends.</summary>
    public void StopEmitting(bool childrenToo = true)
    {
        IsEmitting = false;
        if (childrenToo)
            ForAllBelow(static (child, _) => child.StopEmitting(childrenToo: false));
    }

    public void StopAndClear(bool childrenToo = true)
    {
        IsEmitting = IsPaused = false;
        Rewind();
        Count = 0;
        if (childrenToo)
            ForAllBelow(static (child, _) => child.StopAndClear(childrenToo: false));
    }

    /// <summary>Restarts, runs for <paramref name="seconds"/> within this call, and then pauses until <see cref="Play"/>.</summary>
    public void Simulate(float seconds, bool childrenToo = true)
    {
        const float step = 1f / 30;
        Rewind();
        Count = 0;
        IsEmitting = true;
        // Runs at most 60 seconds: later moments hardly look different.
        for (var left = Math.Min(seconds, 60); left > 0; left -= step)
            Advance(Math.Min(step, left));
        IsPaused = true;
        if (childrenToo)
            ForAllBelow(static (child, t) => child.Simulate(t, childrenToo: false), seconds);
    }

    public void SetSpeedDeep(float speed)
    {
        Speed = speed;
        ForAllBelow(static (child, value) => child.Speed = value, speed);
    }

    public void Animate(float seconds)
    {
        if (IsPaused || (!IsEmitting && Count == 0 && !_awaitsEnd))
            return;
        Advance(seconds * Speed);
        // End is applied once, when neither this system nor one below it plays any more.
        _awaitsEnd = End != ParticleEnd.Nothing;
        if (!_awaitsEnd || IsEmitting || Count > 0 || PlaysBelow(Transform))
            return;
        _awaitsEnd = false;
        if (End == ParticleEnd.Deactivate)
            Object.SetActive(false);
        else if (End == ParticleEnd.Destroy)
            Destroy(Object);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (LightRange > 0)
            ShiningList.Add(this);
        if (PlaysOnWake)
            Play(childrenToo: false);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (LightRange > 0)
            ShiningList.Remove(this);
        IsEmitting = false;
        Count = 0;
    }

    void Rewind()
    {
        _time = -Delay;
        _owed = 0;
        _burstDone = _awaitsEnd = false;
        if (_seed == 0)
            // Sets the lowest bit, because a seed of 0 would make the generator return only 0.
            _seed = (uint)InstanceId * 2654435761u | 1;
    }

    void Fill()
    {
        const float step = 0.25f;
        for (var left = StartLifetime.Y * StartLifetimeMultiplier; left > 0; left -= step)
            Advance(step);
    }

    /// <summary>Whether a system on an object below still plays. <see cref="End"/> waits for it, because it would stop that system too.</summary>
    static bool PlaysBelow(Transform at)
    {
        for (var i = 0; i < at.ChildCount; i++)
        {
            var system = at.Children[i].Object.GetComponent<ParticleSystem>();
            if ((system != null && system.IsPlaying) || PlaysBelow(at.Children[i]))
                return true;
        }
        return false;
    }

    /// <summary>Runs an action for each system below. Passes it <paramref name="value"/>, so that the action needs no closure.</summary>
    void ForAllBelow(Action<ParticleSystem, float> action, float value = 0) => ForAllBelow(Transform, action, value);

    static void ForAllBelow(Transform at, Action<ParticleSystem, float> action, float value)
    {
        for (var i = 0; i < at.ChildCount; i++)
        {
            var child = at.Children[i];
            var system = child.Object.GetComponent<ParticleSystem>();
            if (system != null)
                action(system, value);
            ForAllBelow(child, action, value);
        }
    }
}
