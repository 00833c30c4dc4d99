using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Opens the system's audio device, and plays the mix of <see cref="SoundMixer"/> on it.</summary>
sealed unsafe class SoundOutput
{
    const double SecondsBetweenTries = 5;

    /// <summary>The mixer whose samples <see cref="Supply"/> gives the device.</summary>
    static SoundMixer? _current;

    readonly SoundMixer _mixer = new();

    /// <summary>The last search for a device, and when it began.</summary>
    (Task Search, double At) _opening;
    volatile bool _isReady;

    public SoundOutput()
    {
        // Set before Open, which starts the device: Supply is then called at once.
        _current = _mixer;
        Open();
        _opening = (Task.CompletedTask, Clock.RealTime);
    }

    void Open()
    {
        if (!HasDevice || !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return;
        // 2048 samples last 46 milliseconds. With fewer samples a busy machine leaves gaps, with more a hit is heard late.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048");
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = SoundMixer.Rate };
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

    public void Update()
    {
        if (_isReady)
            _mixer.Update();
        else
            OpenLater();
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
}
