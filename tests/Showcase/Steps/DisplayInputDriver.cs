using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Showcase;

/// <summary>Sends clicks and keys to the real window through the display server, without a delay between press and release.</summary>
sealed class DisplayInputDriver : IInputDriver
{
    readonly string _window = Run("search", "--sync", "--all", "--pid", $"{Environment.ProcessId}", "--name", "Orvenhal").Split('\n')[0];

    DisplayInputDriver() => Run("windowfocus", "--sync", _window);

    /// <summary>Adds the commands "hands outside" and "hands inside", which switch this driver on and off. Without a window, the driver stays off.</summary>
    public static void AddCommands(bool hasWindow)
    {
        RunCommands.Add("hands outside", _ =>
        {
            if (hasWindow && OperatingSystem.IsLinux())
                RunCommands.Hands = new DisplayInputDriver();
            return static () => true;
        });
        RunCommands.Add("hands inside", static _ =>
        {
            RunCommands.Hands = null;
            return static () => true;
        });
    }

    public void Click(Vector2 place) => Run("mousemove", "--window", _window, $"{(int)place.X}", $"{Screen.Height - (int)place.Y}", "click", "--delay", "0", "1");
    public void Tap(Key key) => Run("key", "--delay", "0", NameOf(key));
    public void Hold(Key key, bool isDown) => Run(isDown ? "keydown" : "keyup", NameOf(key));
    public void Type(string text) => Run("type", "--delay", "0", text);

    static string NameOf(Key key) => key switch
    {
        Key.Enter => "Return",
        Key.Backspace => "BackSpace",
        Key.Space => "space",
        <= Key.Z => key.ToString().ToLowerInvariant(),
        <= Key.D9 => key.ToString()[1..],
        _ => key.ToString(),
    };

    static string Run(params string[] words)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", words) { RedirectStandardOutput = true })!;
        var said = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        return tool.ExitCode == 0 ? said : throw new RunException($"xdotool {string.Join(' ', words)} failed");
    }
}
