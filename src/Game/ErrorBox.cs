using System.Globalization;
using Engine;
using Engine.Desktop;
using LocalServer;

namespace Game;

/// <summary>Shows fatal and start-up errors in a native message box, because the game's window cannot.</summary>
static class ErrorBox
{
    static volatile bool _isOpenWithoutGame;

    /// <summary>Whether a box is open and no game runs behind it. Then a signal may end the program at once, as there is nothing to save.</summary>
    public static bool IsOpenWithoutGame => _isOpenWithoutGame;

    /// <param name="isInPlay">Whether the game goes on once the box is closed.</param>
    public static void ShowError(Exception error, Options options, bool isInPlay = false)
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

    public static void ShowRescue(StoreRescue rescue, Options options) => Show(TextFor(rescue), options);

    static string TextFor(StoreRescue rescue)
    {
        // Without an intact backup copy, the game starts with an empty database.
        if (rescue.CopyFrom is not { } dateOfCopy)
            return Text("Start_StoreLost", rescue.KeptAs);
        var time = dateOfCopy.ToString("g", CultureInfo.CurrentCulture);
        // There is no damaged file to keep if the database was missing.
        return File.Exists(rescue.KeptAs) ? Text("Start_StoreReplaced", time, rescue.KeptAs) : Text("Start_StoreGone", time);
    }

    /// <summary>Logs the text. Shows it too, unless a script plays or there is no window: nobody would close the box.</summary>
    static void Show(string text, Options options, bool isInPlay = false)
    {
        Log.Info(text);
        if (options.IsHeadless || options.IsScripted)
            return;
        _isOpenWithoutGame = !isInPlay;
        MessageBox.Show(Text("Start_Title"), text);
        _isOpenWithoutGame = false;
    }

    /// <summary>Returns a localized text. Without texts, as when the content was never built, it is only the values.</summary>
    static string Text(string key, params ReadOnlySpan<object?> values) => Localization.Has(key) ? Localization.Format(key, values) : string.Join(' ', values);
}
