using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The game's window. It drives the frame loop until the game quits or the window is closed.</summary>
public static unsafe class GameWindow
{
    const int FullWidth = 1920, FullHeight = 1080, MinimisedFrameRate = 10, Samples = 4;

    /// <summary>
    /// Limits of the window's aspect ratio, from a portrait screen to a little more than 21:9. The system applies them only while
    /// the player resizes the window.
    /// </summary>
    const float NarrowestAspect = 9 / 16f, WidestAspect = 2.4f;

    static SDL_Window* _window;
    static SDL_GLContextState* _context;
    static WindowOutput? _output;

    /// <summary>Null in a scripted run, which saves nothing.</summary>
    static WindowMemory? _placeSaver;

    /// <summary>Timestamp at which the current frame began.</summary>
    static long _measuredAt;

    /// <summary>The number of the screen's refreshes for which the driver shows each frame.</summary>
    static int _refreshes = 1;

    /// <summary>Whether <see cref="Step"/> reads the player's input.</summary>
    static bool _isPolling;

    /// <summary>Parts of the names of drivers that draw with the processor.</summary>
    static readonly string[] ProcessorDrivers = ["llvmpipe", "softpipe", "swrast", "Software Rasterizer", "SwiftShader", "Basic Render Driver"];

    /// <summary>
    /// Whether there may be a graphics card. Without this test, every machine without a card would open a window with smooth
    /// edges, and then replace it by one without. That still happens on a virtual machine whose device cannot draw.
    /// </summary>
    static bool HasGraphicsDevice => !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

    static bool IsMinimised => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);
    static bool IsFullScreen => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    /// <summary>Opens the window and makes it the frame loop's output.</summary>
    /// <param name="isScripted">Whether a script plays and nobody watches: the window has full size on any machine, and only requested screenshots are drawn whole.</param>
    /// <param name="isForPictures">Whether the screenshots are kept, and so get smooth edges on any machine.</param>
    public static void Open(string title, SkinSprite? icon = null, bool isScripted = false, bool isForPictures = false)
    {
        // On laptops with two graphics chips, NVIDIA's driver gives the strong one only to programs that have loaded its library.
        NativeLibrary.TryLoad("nvapi64.dll", out _);
        SDL_SetAppMetadata(title, (Utf8String)(string?)null, (Utf8String)(string?)null);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw NoWindow();
        var place = isScripted ? new WindowPlace(0, 0, FullWidth, FullHeight) : WindowPlace.ForOpening(DisplayAreas(), SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        if (!TryCreateForMachine(title, place.Width, place.Height, isForPictures))
            throw NoWindow();
        GraphicsQuality.HasGraphicsCard = HasGraphicsDevice && !IsDrawnByProcessor();
        SDL_GL_SetSwapInterval(isScripted ? 0 : 1);
        if (!isScripted)
        {
            SDL_SetWindowMinimumSize(_window, WindowPlace.SmallestWidth, WindowPlace.SmallestHeight);
            SDL_SetWindowAspectRatio(_window, NarrowestAspect, WidestAspect);
            SDL_SetWindowPosition(_window, place.X, place.Y);
            if (place.IsMaximised)
                SDL_MaximizeWindow(_window);
            if (place.IsFullScreen)
                SDL_SetWindowFullscreen(_window, true);
            SDL_SyncWindow(_window);
            _placeSaver = new WindowMemory(place);
        }
        if (icon is not null)
            SetIcon(icon);
        // Until its first frame, the window would show the old content of the graphics card's memory, or white.
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        ShowFrame();

        UpdateScreenSize();
        Screen.ApplySize = Resize;
        Screen.KeepAwake = KeepAwake;
        Clipboard.Read = static () => SDL_GetClipboardText() ?? "";
        Clipboard.Write = static text => SDL_SetClipboardText(text);
        // SDL_ClearComposition would do nothing on Wayland. The next frame starts text input again if a text field is still selected.
        Input.ForgetComposition = static () => SDL_StopTextInput(_window);
        _output = new WindowOutput(isWatched: !isScripted);
        FrameLoop.FrameOutput = _output;
    }

    /// <summary>Runs the game in real time until it quits.</summary>
    public static void Run()
    {
        _measuredAt = Stopwatch.GetTimestamp();
        SDL_AddEventWatch(&StepWhileMoved, 0);
        while (!FrameLoop.IsQuitting)
        {
            // Waits only if showing the last frame did not: with a graphics card, that waits for the screen. Ends 1 ms early, so as not to miss a refresh.
            var frame = IsMinimised ? 1.0 / MinimisedFrameRate : FitFrameToScreen();
            var left = frame - 0.001 - Stopwatch.GetElapsedTime(_measuredAt).TotalSeconds;
            if (left > 0)
                SDL_DelayNS((ulong)(left * 1e9));
            // Runs frames while minimised too.
            Step(MeasureFrame());
        }
    }

    /// <summary>Reads the player's input, and runs a frame.</summary>
    public static void Step(float seconds)
    {
        _isPolling = true;
        WindowInput.Feed(_window);
        _isPolling = false;
        UpdateScreenSize();
        _output!.IsHidden = IsMinimised;
        if (!IsMinimised)
            _placeSaver?.Follow(CurrentPlace(), seconds);
        FrameLoop.Step(seconds);
    }

    public static void Close()
    {
        _placeSaver?.SaveIfChanged();
        _placeSaver = null;
        FrameLoop.FrameOutput = new FrameOutput();
        Screen.ApplySize = null;
        Screen.KeepAwake = null;
        Input.ForgetComposition = null;
        _output!.Close();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        _context = null;
        // Does not call SDL_Quit, which would wait for a sound server that no longer replies.
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    internal static void ShowFrame() => SDL_GL_SwapWindow(_window);

    /// <summary>Turns full screen on or off. The window's own state decides, as the system may have changed it.</summary>
    internal static void SwitchFullScreen()
    {
        SDL_SetWindowFullscreen(_window, !IsFullScreen);
        SDL_SyncWindow(_window);
    }

    /// <summary>
    /// Returns the seconds for which each frame is shown, and sets the driver to it. With a graphics card, that is a whole number of the screen's refreshes:
    /// otherwise, a screen with 75 or 144 of them a second would show some frames longer than others, and the world would move in jerks.
    /// </summary>
    static double FitFrameToScreen()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        // A rate of 0, or 1 on Windows, means that the system does not know it. Without a graphics card, frames do not wait for the screen.
        var isFitting = GraphicsQuality.HasGraphicsCard && mode is not null && mode->refresh_rate > 1;
        var screenRate = isFitting ? mode->refresh_rate : GraphicsQuality.FrameRate;
        var refreshes = RefreshesPerFrame(screenRate, GraphicsQuality.FrameRate);
        if (refreshes != _refreshes)
            SDL_GL_SetSwapInterval(refreshes);
        _refreshes = refreshes;
        return refreshes / (double)screenRate;
    }

    /// <summary>Returns the number of refreshes for which each frame is shown, so that about the chosen number of frames fits into a second.</summary>
    internal static int RefreshesPerFrame(float screenRate, int frameRate)
    {
        // With 0.5, as usual, a screen of 90 Hz would show 45 frames a second in place of 90.
        const float rounding = 0.4f;
        return Math.Max(1, (int)(screenRate / frameRate + rounding));
    }

    /// <summary>Returns the seconds since the last call, without the time that the machine has slept.</summary>
    static float MeasureFrame()
    {
        var now = Stopwatch.GetTimestamp();
        var seconds = (float)Stopwatch.GetElapsedTime(_measuredAt, now).TotalSeconds;
        // Set before the frame runs, because StepWhileMoved may measure further frames within it.
        _measuredAt = now;
        // Frames without the world are quick on any machine.
        var isWorldDrawn = !IsMinimised && Camera.Main != null;
        if (!GraphicsQuality.HasGraphicsCard && isWorldDrawn)
            GraphicsReduction.FitToSpeed(seconds);
        return App.NoticeSleep(DateTime.UtcNow, seconds);
    }

    /// <summary>
    /// Runs a frame while the player moves or resizes the window. On Windows and macOS, polling for events does not return before he releases the mouse
    /// button.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool StepWhileMoved(nint unused, SDL_Event* input)
    {
        var isMoved = input->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && input->window.data1 == 1;
        if (isMoved && _isPolling && !FrameLoop.IsQuitting)
        {
            // A message box that this frame opens polls for events too.
            _isPolling = false;
            UpdateScreenSize();
            FrameLoop.Step(MeasureFrame());
            _isPolling = true;
        }
        return true;
    }

    /// <summary>Whether the driver draws with the processor, without a graphics card.</summary>
    static bool IsDrawnByProcessor()
    {
        var name = Gl.GetStringS(StringName.Renderer);
        return name is not null && ProcessorDrivers.Any(driver => name.Contains(driver, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Creates the window. It has smooth edges if a graphics card draws them, or if <paramref name="isForPictures"/> is set.</summary>
    static bool TryCreateForMachine(string title, int width, int height, bool isForPictures)
    {
        if (HasGraphicsDevice)
        {
            var isCreated = TryCreate(title, width, height, Samples);
            if (isCreated && !IsDrawnByProcessor())
                return true;
        }
        // Pictures need smooth edges even if the processor draws them. Each attempt destroys the window of the one before.
        if (isForPictures)
        {
            var isCreated = TryCreate(title, width, height, Samples);
            if (isCreated)
                return true;
        }
        // Without a graphics card, several samples a pixel take most of a frame's time.
        return TryCreate(title, width, height, samples: 0);
    }

    /// <summary>Creates the window and its OpenGL context, and destroys the previous ones.</summary>
    static bool TryCreate(string title, int width, int height, int samples)
    {
        if (_context is not null)
        {
            SDL_GL_DestroyContext(_context);
            SDL_DestroyWindow(_window);
            // If the next window cannot be created, another attempt must not destroy these again.
            _context = null;
        }
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_ALPHA_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLEBUFFERS, samples > 0 ? 1 : 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_MULTISAMPLESAMPLES, samples);
        _window = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (_window is null)
            return false;
        _context = SDL_GL_CreateContext(_window);
        if (_context is null)
        {
            SDL_DestroyWindow(_window);
            return false;
        }
        GraphicsDriver.Open();
        return true;
    }

    static bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(_window) & flag) != 0;

    static WindowPlace CurrentPlace()
    {
        int x, y, width, height;
        SDL_GetWindowPosition(_window, &x, &y);
        SDL_GetWindowSize(_window, &width, &height);
        return new WindowPlace(x, y, width, height, Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED), IsFullScreen);
    }

    /// <summary>Returns the area of each screen that is free for windows, the primary screen first.</summary>
    static List<Rect> DisplayAreas()
    {
        var areas = new List<Rect>();
        using var displays = SDL_GetDisplays();
        if (displays is null)
            return areas;
        var primary = SDL_GetPrimaryDisplay();
        for (var i = 0; i < displays.Count; i++)
        {
            SDL_Rect area;
            if (SDL_GetDisplayUsableBounds(displays[i], &area))
                areas.Insert(displays[i] == primary ? 0 : areas.Count, new Rect(area.x, area.y, area.w, area.h));
        }
        return areas;
    }

    static void SetIcon(SkinSprite icon)
    {
        var place = icon.Info;
        var pitch = icon.Page.Width * 4;
        fixed (byte* first = &icon.Page.Pixels[place.Y * pitch + place.X * 4])
        {
            var surface = SDL_CreateSurfaceFrom(place.Width, place.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)first, pitch);
            SDL_SetWindowIcon(_window, surface);
            SDL_DestroySurface(surface);
        }
    }

    static void KeepAwake(bool isKept)
    {
        if (isKept)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    static void UpdateScreenSize()
    {
        int width, height;
        if (SDL_GetWindowSizeInPixels(_window, &width, &height))
            Screen.TellSize(width, height);
    }

    static void Resize(int width, int height)
    {
        var density = SDL_GetWindowPixelDensity(_window);
        SDL_SetWindowSize(_window, (int)(width / density), (int)(height / density));
        SDL_SyncWindow(_window);
    }

    static NoWindowException NoWindow() => new(SDL_GetError() ?? "");
}
