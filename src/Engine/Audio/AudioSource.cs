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
    /// <summary>Rank if too many sounds play at once: the lowest numbers stay audible.</summary>
    public int Priority { get; set; } = 128;
    /// <summary>Effect of the object's position on volume and pan, from 0 (none) to 1 (full).</summary>
    public float SpatialBlend { get; set; }
    /// <summary>Width of the sound in degrees: 0 comes from one point, 360 has no pan.</summary>
    public float Spread { get; set; }
    public float MinDistance { get; set; } = 1;
    public float MaxDistance { get; set; } = 500;

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    /// <summary>Playback position in the clip, in seconds.</summary>
    public float Time { get; set; }
    /// <summary>Number of starts so far. A change tells the sound output to play the clip from <see cref="StartedAt"/>.</summary>
    public int Starts { get; private set; }
    /// <summary>Start position of the latest playback, in seconds.</summary>
    public float StartedAt { get; private set; }

    /// <summary>Whether the clip sounds: playing, not paused, and past the delay of <see cref="PlayDelayed"/>.</summary>
    public bool IsHeard => IsPlaying && !IsPaused && _delay <= 0;

    /// <summary>Gain of the clip at the listener: volume, group and distance together.</summary>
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
        // Skips the first frame after the start too: its delta covers time before the sound output began, and may be longer than the whole clip.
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
