using System.Globalization;
using Engine;
using Engine.Desktop;
using LocalServer;

namespace Game;

/// <summary>Says in a box of the system why the game ends, or what it found at its start: the game's own window shows nothing then.</summary>
static class ErrorBox
{
    static volatile bool _isAllThatRuns;

    /// <summary>A box is open, and nothing behind it could save or lose anything: whoever ends the program need not wait for the player.</summary>
    public static bool IsAllThatRuns => _isAllThatRuns;

    /// <param name="isInPlay">the game goes on once the box is closed</param>
    public static void Tell(Exception error, Options? options, bool isInPlay = false)
    {
        var reason = error switch
        {
            NoWindowException => Text("Start_NoWindow"),
            OtherGameException other => Text(other.IsOtherVersion ? "Start_OtherVersion" : "Start_OtherGame"),
            StoreException { Trouble: StoreTrouble.NoRoom } store => Text("Start_NoRoom", store.Path),
            StoreException { Trouble: StoreTrouble.NotWritable } store => Text("Start_NotWritable", store.Path),
            StoreException => Text("Start_TooNew"),
            _ => Text("Start_Failed", error.Message),
        };
        var text = RunLog.FilePath is { } log ? $"{reason}\n\n{Text("Start_Log", log)}" : reason;
        Show(text, options, isInPlay);
    }

    public static void TellRescue(StoreRescue rescue, Options options) => Show(TextFor(rescue), options);

    static string TextFor(StoreRescue rescue)
    {
        if (rescue.CopyFrom is not { } copyFrom)
            return Text("Start_StoreLost", rescue.KeptAs);
        var time = copyFrom.ToString("g", CultureInfo.CurrentCulture);
        return File.Exists(rescue.KeptAs) ? Text("Start_StoreReplaced", time, rescue.KeptAs) : Text("Start_StoreGone", time);
    }

    /// <summary>Nobody sits before a script or a game without a window: they have the log.</summary>
    static void Show(string text, Options? options, bool isInPlay = false)
    {
        Log.Info(text);
        if (options is not { IsHeadless: false, IsScripted: false })
            return;
        _isAllThatRuns = !isInPlay;
        MessageBox.Show(Text("Start_Title"), text);
        _isAllThatRuns = false;
    }

    /// <summary>Without texts, as when the game was never built, the values alone still say what is wrong.</summary>
    static string Text(string key, params ReadOnlySpan<object?> values) => Localization.Has(key) ? Localization.Format(key, values) : string.Join(' ', values);
}
