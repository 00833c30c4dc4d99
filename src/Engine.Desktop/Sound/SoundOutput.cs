using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Mixes the playing audio sources for the system's audio device. Beyond <see cref="MostVoices"/>, the least important ones are silent.</summary>
sealed unsafe class SoundOutput
{
    const int MostVoices = 32;
    /// <summary>Samples a second.</summary>
    const int Rate = 44100;
    /// <summary>
    /// Seconds of the longest clip that stays decoded. Longer ones are decoded at each start, because a minute of samples takes
    /// 10 MB.
    /// </summary>
    const float LongestKept = 12;
    const double SecondsBetweenTries = 5;

    /// <summary>Limiter: the loudest sample that the device gets, and by how much the gain may rise again with each sample.</summary>
    const float Loudest = 0.89f, Recovery = 1 / 8820f;

    /// <summary>The instance whose mix <see cref="Supply"/> gives the device.</summary>
    static SoundOutput? _current;

    readonly ConditionalWeakTable<AudioClip, DecodedSound> _sounds = [];
    /// <summary>Locked while in use, as the audio thread mixes them.</summary>
    readonly Dictionary<AudioSource, Voice> _voices = [];
    readonly List<AudioSource> _heard = [];
    Vector2[] _mix = [];
    /// <summary>Gain of the whole mix.</summary>
    float _gain = 1;

    /// <summary>The last search for a device, and when it began.</summary>
    (Task Search, double At) _opening;
    volatile bool _isReady;

    public SoundOutput()
    {
        // Set before Open, which starts the device: Supply is then called at once.
        _current = this;
        Open();
        _opening = (Task.CompletedTask, Clock.RealTime);
    }

    void Open()
    {
        if (!HasDevice || !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return;
        // 2048 samples last 46 milliseconds. With fewer samples a busy machine leaves gaps, with more a hit is heard late.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048");
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Supply, 0);
        if (stream is not null && SDL_ResumeAudioStreamDevice(stream))
            _isReady = true;
        else
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Looks for a device again, as a headset may be connected later. That can take a moment, so another thread does it.</summary>
    void OpenLater()
    {
        if (_opening.Search.IsCompleted && Clock.RealTime - _opening.At > SecondsBetweenTries)
            _opening = (Task.Run(Open), Clock.RealTime);
    }

    /// <summary>Closes the device. Gives up after 2 seconds, or a sound server that no longer replies would keep the game from ending.</summary>
    public void Close()
    {
        // Waits for a running search for a device, which would otherwise open the device again.
        var closing = _opening.Search.ContinueWith(static _ => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO));
        closing.Wait(TimeSpan.FromSeconds(2));
    }

    /// <summary>Whether there may be an audio device. Without one, the system's audio library would fill the terminal with errors.</summary>
    static bool HasDevice => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd") || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
        || Directory.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse"));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Supply(nint unused, SDL_AudioStream* stream, int neededBytes, int totalBytes)
    {
        var mix = _current!.Mix(neededBytes / sizeof(Vector2));
        fixed (Vector2* first = mix)
            SDL_PutAudioStreamData(stream, (nint)first, mix.Length * sizeof(Vector2));
    }

    Span<Vector2> Mix(int length)
    {
        if (_mix.Length < length)
            _mix = new Vector2[length];
        var mix = _mix.AsSpan(0, length);
        mix.Clear();
        lock (_voices)
        {
            foreach (var voice in _voices.Values)
                voice.AddTo(mix, Rate);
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

    public void Update()
    {
        if (!_isReady)
        {
            OpenLater();
            return;
        }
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
                if (!_heard.Contains(source) || voice.Starts != source.Starts || voice.Clip != source.Clip)
                    _voices.Remove(source);
            }
            for (var i = 0; i < _heard.Count; i++)
            {
                var source = _heard[i];
                if (!_voices.TryGetValue(source, out var voice))
                {
                    voice = Begin(source);
                    _voices[source] = voice;
                }
                // The least important voices go on in silence, as they may be heard again.
                Follow(source, voice, i < MostVoices ? source.Gain : 0);
            }
        }
    }

    Voice Begin(AudioSource source)
    {
        var clip = source.Clip!;
        var sound = clip.Length > LongestKept ? new DecodedSound(clip) : _sounds.GetValue(clip, static clip => new DecodedSound(clip));
        return new Voice(clip, sound, source.Starts, source.StartedAt);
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
