using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

/// <summary>The running program: its pauses, focus, sleep and low memory, and its end.</summary>
public static class App
{
    /// <summary>A longer gap between two frames means that the machine has slept.</summary>
    static readonly TimeSpan ShortestSleep = TimeSpan.FromSeconds(20);

    static DateTime _awakeAt;
    static double _awakeRealTime;

    public static event Action? LowMemory;

    /// <summary>Raised after the machine has slept, with the time that the frames missed. <see cref="Clock.CalendarTime"/> already includes it.</summary>
    public static event Action<TimeSpan>? Slept;

    public static void Quit()
    {
        if (FrameLoop.IsQuitting)
            return;
        FrameLoop.IsQuitting = true;
        Scenes.ForEachComponent(static c => c.TellQuit());
    }

    public static void TellPaused(bool paused) =>
        Scenes.ForEachComponent(paused ? static c => c.TellPause(true) : static c => c.TellPause(false));

    /// <summary>Called before each frame. After the machine has slept, corrects the calendar time and sends all components a pause.</summary>
    /// <param name="seconds">the frame's length</param>
    /// <returns>the frame's length without the sleep</returns>
    public static float NoticeSleep(DateTime now, float seconds = 0)
    {
        // On some systems, the frame's length includes the sleep. RealTime must leave it out, so that it counts as missed below.
        if (seconds >= ShortestSleep.TotalSeconds)
        {
            Clock.LeaveOut(seconds);
            seconds = 0;
        }
        var lastAwake = _awakeAt;
        var countedByClock = TimeSpan.FromSeconds(Clock.RealTime - _awakeRealTime);
        _awakeAt = now;
        _awakeRealTime = Clock.RealTime;
        if (lastAwake == default || now - lastAwake < ShortestSleep)
            return seconds;
        var missed = now - lastAwake - countedByClock;
        if (missed > TimeSpan.Zero)
        {
            Clock.AddSleep(missed);
            Slept?.Invoke(missed);
        }
        TellPaused(true);
        TellPaused(false);
        return seconds;
    }

    public static void TellFocused(bool focused) =>
        Scenes.ForEachComponent(focused ? static c => c.TellFocus(true) : static c => c.TellFocus(false));

    public static void TellLowMemory() => LowMemory?.Invoke();

    /// <summary>Opens a web page with the system's browser, or a store's page with its program.</summary>
    public static void OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.IsFile)
            return;
        try { Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException or PlatformNotSupportedException) { Log.Warning($"{uri} cannot be opened: {error.Message}"); }
    }

    /// <summary>Destroys all objects and resets all clocks, for the next test in the same process.</summary>
    public static void Reset()
    {
        Scenes.Clear();
        DestroyQueue.RunRequested();
        CoroutineRunner.Clear();
        MainThread.Clear();
        Input.Clear();
        UIEvents.Clear();
        Gui.Clear();
        AssetBundle.UnloadAll(assetsToo: true);
        Clock.Reset();
        DebugShapes.IsOn = false;
        Log.ForgetErrorsOnce();
        FrameLoop.IsQuitting = false;
        FrameLoop.ForgetStepping();
        LowMemory = null;
        Slept = null;
        _awakeAt = default;
    }
}
