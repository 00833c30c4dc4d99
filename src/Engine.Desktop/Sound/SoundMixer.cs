using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Desktop;

/// <summary>Mixes the playing audio sources. Beyond <see cref="MostVoices"/>, the least important ones are silent.</summary>
sealed class SoundMixer
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;
    const int MostVoices = 32;
    /// <summary>
    /// Seconds of the longest clip that stays decoded. Longer ones are decoded at each start, because a minute of samples takes
    /// 10 MB.
    /// </summary>
    const float LongestKept = 12;

    /// <summary>Limiter: the loudest sample that the device gets, and by how much the gain may rise again with each sample.</summary>
    const float Loudest = 0.89f, Recovery = 1 / 8820f;

    readonly ConditionalWeakTable<AudioClip, DecodedSound> _sounds = [];
    /// <summary>Locked while in use, as the audio thread mixes them. The lock also protects <see cref="_ending"/>.</summary>
    readonly Dictionary<AudioSource, Voice> _voices = [];
    /// <summary>Stopped voices, until they have faded out.</summary>
    readonly List<Voice> _ending = [];
    readonly List<AudioSource> _heard = [];
    Vector2[] _mix = [];
    /// <summary>Gain of the whole mix.</summary>
    float _gain = 1;

    /// <summary>Returns the next samples. They are valid until the next call.</summary>
    public Span<Vector2> Mix(int length)
    {
        if (_mix.Length < length)
            _mix = new Vector2[length];
        var mix = _mix.AsSpan(0, length);
        mix.Clear();
        lock (_voices)
        {
            foreach (var voice in _voices.Values)
                voice.AddTo(mix, Rate);
            foreach (var voice in _ending)
                voice.AddTo(mix, Rate);
            _ending.RemoveAll(static voice => voice.IsSilent);
        }
        // Eight hits at once would distort, so the whole mix is turned down for a moment.
        foreach (ref var sample in mix)
        {
            var peak = Math.Max(Math.Abs(sample.X), Math.Abs(sample.Y));
            _gain = Math.Min(_gain + Recovery, Loudest / Math.Max(Loudest, peak));
            sample *= _gain;
        }
        return mix;
    }

    /// <summary>Starts, stops and follows voices as the audio sources now require.</summary>
    public void Update()
    {
        _heard.Clear();
        foreach (var source in AudioSource.Playing)
        {
            if (source.IsPlaying && source.Clip != null && (source.IsPaused || source.IsHeard))
                _heard.Add(source);
        }
        if (_heard.Count > MostVoices)
            _heard.Sort(static (a, b) => a.Priority != b.Priority ? a.Priority.CompareTo(b.Priority) : b.Gain.CompareTo(a.Gain));
        lock (_voices)
        {
            foreach (var (source, voice) in _voices)
            {
                if (_heard.Contains(source) && voice.Starts == source.Starts && voice.Clip == source.Clip)
                    continue;
                _voices.Remove(source);
                voice.Gain = Vector2.Zero;
                _ending.Add(voice);
            }
            var audible = 0;
            foreach (var source in _heard)
            {
                if (!_voices.TryGetValue(source, out var voice))
                {
                    voice = Begin(source);
                    _voices[source] = voice;
                }
                // The least important voices go on in silence, as they may be heard again.
                var isAudible = !voice.IsCopy && audible < MostVoices;
                if (isAudible)
                    audible++;
                Follow(source, voice, isAudible ? source.Gain : 0);
            }
        }
    }

    Voice Begin(AudioSource source)
    {
        var clip = source.Clip!;
        var sound = clip.Length > LongestKept ? new DecodedSound(clip) : _sounds.GetValue(clip, static clip => new DecodedSound(clip));
        // Silences copies that begin together with another voice, because equal samples would add up to a multiple of the clip's loudness.
        // A copy that is about twice as loud still plays, and so does a loop, which may outlast the other voice.
        var isCopy = !source.Loop && _voices.Values.Any(other => other.Clip == clip && !other.HasBegun && other.Gain.X + other.Gain.Y > source.Gain);
        return new Voice(clip, sound, source.Starts, source.StartedAt) { IsCopy = isCopy };
    }

    static void Follow(AudioSource source, Voice voice, float gain)
    {
        // Limits the pan, so that the other ear still hears a little.
        var side = source.Pan * 0.45f;
        voice.Gain = new Vector2(PanGain(0.5f - side), PanGain(0.5f + side)) * Math.Clamp(gain, 0, 1);
        voice.Pitch = Math.Max(source.Pitch, 0.01f);
        voice.Loops = source.Loop;
        voice.IsPaused = source.IsPaused;
    }

    /// <summary>Returns a channel's gain for its fraction of the sound: 1 in the middle, where both have half.</summary>
    static float PanGain(float fraction) => fraction * (3 - fraction * fraction) / 1.375f;
}
