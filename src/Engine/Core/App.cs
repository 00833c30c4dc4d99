using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

/// <summary>The running program: notices that concern everyone, and its end.</summary>
public static class App
{
    public static event Action? LowMemory;

    public static void Quit()
    {
        if (FrameLoop.IsQuitting) return;
        FrameLoop.IsQuitting = true;
        Scenes.ForEachComponent(static c => c.TellQuit());
    }

    public static void TellPaused(bool paused) =>
        Scenes.ForEachComponent(paused ? static c => c.TellPause(true) : static c => c.TellPause(false));

    public static void TellFocused(bool focused) =>
        Scenes.ForEachComponent(focused ? static c => c.TellFocus(true) : static c => c.TellFocus(false));

    public static void TellLowMemory() => LowMemory?.Invoke();

    /// <summary>Opens a web page with the system's browser, or a store's page with its program.</summary>
    public static void OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.IsFile) return;
        try { Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException or PlatformNotSupportedException) { Log.Warning($"{uri} cannot be opened: {error.Message}"); }
    }

    /// <summary>Destroys everything and sets all clocks back, for the next test in the same process.</summary>
    public static void Reset()
    {
        Scenes.Clear();
        Destruction.RunRequested();
        RoutineRunner.Clear();
        Input.Clear();
        UIEvents.Clear();
        Gui.Clear();
        AssetBundle.UnloadAll(true);
        Clock.Reset();
        DebugShapes.IsOn = false;
        Log.ForgetMissing();
        FrameLoop.IsQuitting = false;
        FrameLoop.ForgetStepping();
        LowMemory = null;
    }
}
