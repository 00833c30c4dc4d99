using System.Numerics;

namespace Engine;

/// <summary>Plays one clip at a time. Its state is the same with and without a sound output.</summary>
public sealed class AudioSource : Component, IAnimate
{
    /// <summary>Metres before <see cref="MaxDistance"/> over which a sound fades out.</summary>
    const float FadeDistance = 10;

    static readonly List<AudioSource> Active = [];

    float _delay;
    int _startFrame;

    /// <summary>All sources that play now, for the sound output.</summary>
    public static IReadOnlyList<AudioSource> Playing => Active;

    public AudioClip? Clip { get; set; }
    public AudioGroup? Group { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }
    public bool Mute { get; set; }
    /// <summary>0 is kept longest when too many sounds play at once.</summary>
    public int Priority { get; set; } = 128;
    /// <summary>0 is heard the same everywhere, 1 comes from the object's position.</summary>
    public float SpatialBlend { get; set; }
    /// <summary>Degrees over which a sound in space spreads.</summary>
    public float Spread { get; set; }
    public float MinDistance { get; set; } = 1;
    public float MaxDistance { get; set; } = 500;

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    /// <summary>Seconds into the clip.</summary>
    public float Time { get; set; }
    /// <summary>Number of starts, by which the sound output recognises a new one.</summary>
    public int Starts { get; private set; }
    /// <summary>Seconds into the clip at which the latest start began.</summary>
    public float StartedAt { get; private set; }

    /// <summary>True once the delay of a delayed start has passed.</summary>
    public bool IsHeard => IsPlaying && !IsPaused && _delay <= 0;

    /// <summary>How loud the clip is at the listener: volume, group and distance together.</summary>
    public float Gain
    {
        get
        {
            if (Mute)
                return 0;
            var gain = Volume * (Group?.Gain ?? 1);
            if (SpatialBlend <= 0 || AudioListener.Current == null)
                return gain;
            var distance = Vector3.Distance(AudioListener.Current.Transform.Position, Transform.Position);
            var fade = Math.Clamp((MaxDistance - distance) / FadeDistance, 0, 1);
            var spatialGain = distance <= MinDistance ? 1 : MinDistance / distance * fade;
            return gain * (1 + (spatialGain - 1) * SpatialBlend);
        }
    }

    /// <summary>-1 fully left, 1 fully right; close sounds are heard from both sides.</summary>
    public float Pan
    {
        get
        {
            if (SpatialBlend <= 0 || AudioListener.Current == null)
                return 0;
            var to = AudioListener.Current.Transform.InversePoint(Transform.Position);
            var side = to.X / Math.Max(to.Length(), Math.Max(MinDistance, 0.01f));
            return side * SpatialBlend * (1 - Math.Clamp(Spread / 360, 0, 1));
        }
    }

    public void Play() => PlayDelayed(0);

    public void PlayDelayed(float seconds) => Begin(delay: seconds, from: 0);

    /// <summary>Starts at <paramref name="seconds"/> of the clip, modulo its length.</summary>
    public void PlayFrom(float seconds) => Begin(delay: 0, from: Clip == null || Clip.Length <= 0 ? 0 : seconds % Clip.Length);

    void Begin(float delay, float from)
    {
        if (Clip == null || !IsActiveAndEnabled)
            return;
        _delay = delay;
        Time = StartedAt = from;
        IsPaused = false;
        // The sound output notices by this number that a clip starts again.
        Starts++;
        _startFrame = Clock.FrameCount;
        if (IsPlaying)
            return;
        IsPlaying = true;
        Active.Add(this);
    }

    public void Pause() => IsPaused = IsPlaying;
    public void Resume() => IsPaused = false;

    public void Stop()
    {
        if (!IsPlaying)
            return;
        IsPlaying = IsPaused = false;
        Time = 0;
        Active.Remove(this);
    }

    public void Animate(float seconds)
    {
        // Skips the frame after the start too: its delta is the time before the sound was heard, which may be longer than the whole sound.
        if (!IsPlaying || IsPaused || Clock.FrameCount <= _startFrame + 1)
            return;
        // Sounds ignore the time scale.
        var realSeconds = Clock.RealDelta;
        if (_delay > 0)
        {
            _delay -= realSeconds;
            return;
        }
        Time += realSeconds * MathF.Abs(Pitch);
        if (Clip == null)
            Stop();
        else if (Time >= Clip.Length)
        {
            if (Loop && Clip.Length > 0)
                Time %= Clip.Length;
            else
                Stop();
        }
    }

    protected override void OnDisabled() => Stop();
}
