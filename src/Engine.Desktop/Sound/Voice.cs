using System.Numerics;

namespace Engine.Desktop;

/// <summary>Plays a clip for one <see cref="AudioSource"/>.</summary>
/// <param name="starts"><see cref="AudioSource.Starts"/> when the voice began.</param>
/// <param name="startSeconds">Position in the clip at which the voice begins.</param>
sealed class Voice(AudioClip clip, DecodedSound sound, int starts, float startSeconds)
{
    /// <summary>Largest change of the gain from one sample to the next. It takes 23 ms from 0 to 1; a jump would click.</summary>
    static readonly Vector2 GainStep = new(1 / 1024f);

    /// <summary>Position in the clip, in samples with a fraction. Negative until the sample rate is known.</summary>
    double _position = -1;
    /// <summary>Gain of the latest sample, which follows <see cref="Gain"/>.</summary>
    Vector2 _heardGain;

    public AudioClip Clip => clip;
    public int Starts => starts;
    public bool HasBegun => _position >= 0;
    public bool IsSilent => IsPaused || _heardGain == Vector2.Zero;
    /// <summary>Whether another voice began together with this one and plays the same clip, so that this one stays silent.</summary>
    public bool IsCopy { get; init; }
    /// <summary>Gain of the left and the right channel.</summary>
    public Vector2 Gain { get; set; }
    public float Pitch { get; set; }
    public bool Loops { get; set; }
    public bool IsPaused { get; set; }

    /// <summary>Adds the clip's next samples, resampled to <paramref name="rate"/>.</summary>
    /// <param name="rate">Samples a second.</param>
    public void AddTo(Span<Vector2> mix, int rate)
    {
        if (IsPaused || !sound.HasBegun)
            return;
        if (_position < 0)
        {
            _position = startSeconds * sound.Rate;
            _heardGain = Gain;
        }
        var step = (double)Pitch * sound.Rate / rate;
        foreach (ref var sample in mix)
        {
            if (Loops && _position >= sound.Length)
                _position %= sound.Length;
            _heardGain += Vector2.Clamp(Gain - _heardGain, -GainStep, GainStep);
            sample += sound.At(_position) * _heardGain;
            _position += step;
        }
    }
}
