using System.Diagnostics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>The game's window. It drives the frame loop until the game quits or the window is closed.</summary>
public static class GameWindow
{
    /// <summary>Without a graphics card every pixel costs the processor's time.</summary>
    static bool IsSoftwareDrawn => OperatingSystem.IsLinux() && !Directory.Exists("/dev/dri");

    /// <summary>Opens the window and makes it the frame loop's output.</summary>
    public static void Open(string title, int width = 1920, int height = 1080)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow;
        if (!IsSoftwareDrawn) flags |= ConfigFlags.Msaa4xHint;
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window can be opened. Is there a display?");
        Raylib.SetExitKey(KeyboardKey.Null);
        Screen.TellSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Screen.ApplySize = Resize;
        FrameLoop.Output = new WindowOutput();
    }

    /// <summary>Plays in real time.</summary>
    public static void Run()
    {
        var last = Stopwatch.GetTimestamp();
        while (!FrameLoop.IsQuitting)
        {
            Raylib.SetTargetFPS(GraphicsQuality.FrameRate);
            var now = Stopwatch.GetTimestamp();
            Step((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }

    /// <summary>Shows the frame before and draws the next one, which stays readable until the following call.</summary>
    public static void Step(float seconds)
    {
        Raylib.EndDrawing();
        if (Raylib.WindowShouldClose()) App.Quit();
        Screen.TellSize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        WindowInput.Feed();
        FrameLoop.Step(seconds);
    }

    public static void Close()
    {
        FrameLoop.Output = new Output();
        Screen.ApplySize = null;
        Raylib.CloseWindow();
    }

    static void Resize(int width, int height, bool fullScreen)
    {
        if (fullScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) Raylib.ToggleBorderlessWindowed();
        if (!fullScreen) Raylib.SetWindowSize(width, height);
    }
}
