using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Lets the playing sources be heard, the most important ones when there are too many.</summary>
sealed unsafe class SoundOutput
{
    const int MostVoices = 32, TidyEvery = 600;
    /// <summary>Longer pieces are decoded while they play.</summary>
    const float LongestSound = 12;
    /// <summary>Samples that a long piece is ahead, twice: music goes on while a scene loads.</summary>
    const int MusicAhead = 65536;
    /// <summary>The library plays what comes from the middle at this share of its loudness on both sides.</summary>
    const float MiddleGain = 0.6875f;
    const double SecondsBetweenTries = 5;

    /// <summary>The loudest sample that the device gets, and by how much the output may rise again with each one.</summary>
    const float Loudest = 0.89f, Recovery = 1 / 8820f;

    static float _share = 1;

    readonly Dictionary<AudioClip, Sound?> _sounds = [];
    readonly Dictionary<AudioSource, Voice> _voices = [];
    readonly List<AudioSource> _heard = [], _ended = [];
    readonly List<AudioClip> _unloaded = [];

    /// <summary>The last search for a device, and when it began.</summary>
    (Task Search, double At) _opening;
    volatile bool _isReady;

    sealed class Voice
    {
        public AudioClip Clip = null!;
        public Sound Sound;
        public Music Music;
        public GCHandle Data;
        public bool IsMusic, IsPaused;
        public int Starts;
    }

    public SoundOutput()
    {
        Open();
        _opening = (Task.CompletedTask, Clock.RealTime);
    }

    void Open()
    {
        if (!HasDevice)
            return;
        Raylib.InitAudioDevice();
        Raylib.SetAudioStreamBufferSizeDefault(MusicAhead);
        if (!Raylib.IsAudioDeviceReady())
            return;
        Raylib.AttachAudioMixedProcessor(&Limit);
        _isReady = true;
    }

    /// <summary>A headset may come after the start. The search can take a moment, so the game goes on meanwhile.</summary>
    void OpenLater()
    {
        if (_opening.Search.IsCompleted && Clock.RealTime - _opening.At > SecondsBetweenTries)
            _opening = (Task.Run(Open), Clock.RealTime);
    }

    /// <summary>Eight blows at once would crackle: the whole output is turned down for a moment.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Limit(void* mixed, uint frames)
    {
        foreach (ref var sample in new Span<Vector2>(mixed, (int)frames))
        {
            _share = Math.Min(_share + Recovery, Loudest / Math.Max(Loudest, Math.Max(Math.Abs(sample.X), Math.Abs(sample.Y))));
            sample *= _share;
        }
    }

    /// <summary>Where there is plainly no sound, the system's library would fill the screen with complaints.</summary>
    static bool HasDevice => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd") || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
        || Directory.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse"));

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
        foreach (var (source, voice) in _voices)
        {
            if (!_heard.Contains(source) || voice.Starts != source.Starts || voice.Clip != source.Clip)
                _ended.Add(source);
        }
        foreach (var source in _ended)
            End(source);
        _ended.Clear();
        for (var i = 0; i < _heard.Count; i++)
        {
            if (!_voices.TryGetValue(_heard[i], out var voice))
                voice = Begin(_heard[i]);
            // The least important ones go on in silence: they may be wanted again.
            Follow(_heard[i], voice, i < MostVoices ? _heard[i].Gain : 0);
        }
        if (Clock.FrameCount % TidyEvery == 0)
            Tidy();
    }

    /// <summary>Gives back the sounds whose clips were unloaded.</summary>
    void Tidy()
    {
        foreach (var (clip, sound) in _sounds)
        {
            if (EngineObject.Exists(clip))
                continue;
            _unloaded.Add(clip);
            if (sound is { } loaded)
                Raylib.UnloadSound(loaded);
        }
        foreach (var clip in _unloaded)
            _sounds.Remove(clip);
        _unloaded.Clear();
    }

    Voice Begin(AudioSource source)
    {
        var clip = source.Clip!;
        var voice = _voices[source] = new Voice { Clip = clip, Starts = source.Starts, IsMusic = clip.Length > LongestSound };
        if (voice.IsMusic)
        {
            // The stream reads on from these bytes: they must stay where they are.
            voice.Data = GCHandle.Alloc(clip.Bytes, GCHandleType.Pinned);
            fixed (byte* kind = clip.IsOgg ? ".ogg\0"u8 : ".wav\0"u8)
                voice.Music = Raylib.LoadMusicStreamFromMemory((sbyte*)kind, (byte*)voice.Data.AddrOfPinnedObject(), clip.Bytes.Length);
            voice.Music.Looping = source.Loop;
            if (!Raylib.IsMusicValid(voice.Music))
                return voice;
            Raylib.PlayMusicStream(voice.Music);
            if (source.StartedAt > 0)
                Raylib.SeekMusicStream(voice.Music, source.StartedAt);
            return voice;
        }
        if (!_sounds.TryGetValue(clip, out var sound))
            _sounds[clip] = sound = Load(clip);
        if (sound is not { } loaded)
            return voice;
        voice.Sound = Raylib.LoadSoundAlias(loaded);
        Raylib.PlaySound(voice.Sound);
        return voice;
    }

    static Sound? Load(AudioClip clip)
    {
        Wave wave;
        fixed (byte* kind = clip.IsOgg ? ".ogg\0"u8 : ".wav\0"u8)
        fixed (byte* bytes = clip.Bytes) wave = Raylib.LoadWaveFromMemory((sbyte*)kind, bytes, clip.Bytes.Length);
        if (!Raylib.IsWaveValid(wave))
        {
            Log.Warning($"The sound {clip.Name} cannot be decoded");
            return null;
        }
        var sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return sound;
    }

    static void Follow(AudioSource source, Voice voice, float loudness)
    {
        var gain = Math.Clamp(loudness, 0, 1) / MiddleGain;
        var pitch = Math.Max(source.Pitch, 0.01f);
        // Raylib counts sides from 1 on the left to 0 on the right.
        var side = 0.5f - source.Pan * 0.45f;
        var pauses = source.IsPaused != voice.IsPaused;
        voice.IsPaused = source.IsPaused;
        if (voice.IsMusic)
        {
            if (!Raylib.IsMusicValid(voice.Music))
                return;
            Raylib.SetMusicVolume(voice.Music, gain);
            Raylib.SetMusicPitch(voice.Music, pitch);
            Raylib.SetMusicPan(voice.Music, side);
            if (pauses && voice.IsPaused)
                Raylib.PauseMusicStream(voice.Music);
            else if (pauses)
                Raylib.ResumeMusicStream(voice.Music);
            Raylib.UpdateMusicStream(voice.Music);
            return;
        }
        if (!Raylib.IsSoundValid(voice.Sound))
            return;
        Raylib.SetSoundVolume(voice.Sound, gain);
        Raylib.SetSoundPitch(voice.Sound, pitch);
        Raylib.SetSoundPan(voice.Sound, side);
        if (pauses && voice.IsPaused)
            Raylib.PauseSound(voice.Sound);
        else if (pauses)
            Raylib.ResumeSound(voice.Sound);
        else if (source.Loop && !voice.IsPaused && !Raylib.IsSoundPlaying(voice.Sound))
            Raylib.PlaySound(voice.Sound);
    }

    void End(AudioSource source)
    {
        _voices.Remove(source, out var voice);
        if (voice!.IsMusic)
        {
            if (Raylib.IsMusicValid(voice.Music))
                Raylib.UnloadMusicStream(voice.Music);
            voice.Data.Free();
        }
        else if (Raylib.IsSoundValid(voice.Sound))
        {
            Raylib.StopSound(voice.Sound);
            Raylib.UnloadSoundAlias(voice.Sound);
        }
    }
}
