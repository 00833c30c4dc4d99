using System.Diagnostics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>The game's window. It drives the frame loop until the game quits or the window is closed.</summary>
public static class GameWindow
{
    const float SlowFrame = 1 / 24f, SlowSeconds = 2;

    /// <summary>Without a graphics card every pixel costs the processor's time.</summary>
    static bool IsSoftwareDrawn => OperatingSystem.IsLinux() && !Directory.Exists("/dev/dri");

    static WindowOutput? _output;
    static float _slowSince;

    /// <summary>Opens the window and makes it the frame loop's output.</summary>
    /// <param name="isScripted">Nobody watches: only pictures that are asked for count, and they get smooth edges on any machine.</param>
    public static void Open(string title, bool isScripted = false, int width = 1920, int height = 1080)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow;
        if (isScripted || !IsSoftwareDrawn) flags |= ConfigFlags.Msaa4xHint;
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window can be opened. Is there a display?");
        Raylib.SetExitKey(KeyboardKey.Null);
        Screen.TellSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Screen.ApplySize = Resize;
        Clipboard.Read = static () => Raylib.GetClipboardText_();
        Clipboard.Write = static text => Raylib.SetClipboardText(text);
        FrameLoop.Output = _output = new WindowOutput(!isScripted);
    }

    /// <summary>Plays in real time.</summary>
    public static void Run()
    {
        var last = Stopwatch.GetTimestamp();
        while (!FrameLoop.IsQuitting)
        {
            Raylib.SetTargetFPS(GraphicsQuality.FrameRate);
            var now = Stopwatch.GetTimestamp();
            var seconds = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            Relieve(seconds);
            Step(seconds);
            last = now;
        }
    }

    /// <summary>A machine that stays too slow gets simpler shadows first and then fewer pixels for the world.</summary>
    static void Relieve(float seconds)
    {
        // A single long frame, as when a zone opens, says nothing about the machine.
        // A player who asks for few frames gets long ones.
        _slowSince = seconds > Math.Max(SlowFrame, 1.5f / GraphicsQuality.FrameRate) ? _slowSince + Math.Min(seconds, 0.1f) : 0;
        if (_slowSince < SlowSeconds) return;
        _slowSince = 0;
        if (GraphicsQuality.SunShadows) GraphicsQuality.SunShadows = false;
        else GraphicsQuality.RenderScale = Math.Max(0.5f, GraphicsQuality.RenderScale - 0.25f);
    }

    /// <summary>Shows the frame before and draws the next one, which stays readable until the following call.</summary>
    public static void Step(float seconds)
    {
        if (_output!.HasDrawn) Raylib.EndDrawing();
        else Raylib.PollInputEvents();
        if (Raylib.WindowShouldClose()) App.Quit();
        Screen.TellSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        WindowInput.Feed();
        FrameLoop.Step(seconds);
    }

    public static void Close()
    {
        FrameLoop.Output = new Output();
        Screen.ApplySize = null;
        if (Raylib.IsAudioDeviceReady()) Raylib.CloseAudioDevice();
        Raylib.CloseWindow();
    }

    static void Resize(int width, int height, bool fullScreen)
    {
        if (fullScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) Raylib.ToggleBorderlessWindowed();
        if (!fullScreen) Raylib.SetWindowSize(width, height);
    }
}
