using System.Globalization;
using Engine;

namespace VYRClient;

/// <summary>Keeps recent log lines for a debug capture while developer tools are on. Errors belong in <see cref="Engine.Log"/>.</summary>
public static class GameLog
{
    const int KeptLines = 300;

    public enum eLogType { log, warning, error, exception, assert }

    // Used only on the main thread, because Queue is not thread-safe.
    static readonly Queue<string> _logQueue = new();
    static bool _logActive = true;

    /// <summary>Always false: the print methods below do nothing in this client.</summary>
    [PublicAPI] public static bool CanPrintInfo() => false;

    public static void Log(object? message, bool toInfoWindow = false)
    {
        if (!_logActive)
            return;
        Enqueue(message, eLogType.log);
        if (toInfoWindow && GameConfig.Account is { clientSave.logToInfo: true })
            PrintInfoMessage($"{message}");
    }

    [PublicAPI]
    public static void LogWarning(object? message)
    {
        if (!_logActive)
            return;
        Enqueue(message, eLogType.warning);
        PrintInfoMessage($"[FFFF00]Warning-{message}[-]");
    }

    [PublicAPI]
    public static void LogError(object? message)
    {
        if (_logActive)
            Enqueue(message, eLogType.error);
    }

    [PublicAPI]
    public static void Assert(bool condition, object? message)
    {
        if (!_logActive || condition)
            return;
        PrintErrorPopup(message);
        Enqueue(message, eLogType.assert);
    }

    /// <summary>Receives each entry of the engine's log. Passes errors that have a stack trace to <see cref="TrimException"/>.</summary>
    public static void HandleLog(LogLevel type, string condition)
    {
        var stack = condition.IndexOf("\n   at ", StringComparison.Ordinal);
        if (type == LogLevel.Error && stack >= 0)
            TrimException(condition[..stack], condition[(stack + 1)..]);
    }

    /// <summary>Passes the type, method, file and line of an exception to <see cref="PrintErrorPopup"/>.</summary>
    /// <param name="stackTrace">lines such as "Foo.Bar () (at src/Foo.cs:12)"; other formats give an incomplete text</param>
    public static void TrimException(string condition, string stackTrace)
    {
        var title = Before(condition, ":") ?? condition;
        var frame = Before(stackTrace, ")\n") ?? Before(stackTrace, ")\r\n") ?? "";
        var method = Before(frame, "(") ?? "";
        PrintErrorPopup(method + "\n" + frame[(frame.LastIndexOf('/') + 1)..], title);
    }

    public static void SetActiveLog(bool logActive)
    {
        Engine.Log.Written -= HandleLog;
        if (logActive)
            Engine.Log.Written += HandleLog;
        _logActive = logActive;
    }

    public static void SetPrint(bool active) { }

    public static void GetAllLogMessage(ref List<string> messages)
    {
        messages.Clear();
        messages.AddRange(_logQueue);
    }

    /// <summary>Writes the kept log lines to a new file, on Android only.</summary>
    /// <exception cref="IOException">if the file exists, because the log was already saved in this second</exception>
    public static void SaveLog()
    {
        if (!OperatingSystem.IsAndroid())
            return;
        var name = DateTime.Now.ToString("yyMMdd-HHmmss", CultureInfo.InvariantCulture);
        using var file = new StreamWriter(new FileStream($"{UserFiles.Folder}/{name}_log.txt", FileMode.CreateNew));
        foreach (var line in _logQueue)
            file.WriteLine(line);
    }

    public static void PrintInfoMessage(string message) { }
    public static void PrintErrorPopup(object? message, string title = "") { }
    [PublicAPI] public static void ConnectionLog(object? message) { }
    public static void LogEx(object? message) { }
    [PublicAPI] public static void DebugLog(object? msg) { }
    [PublicAPI] public static void DebugLogWarning(object? msg) { }
    [PublicAPI] public static void DebugLogError(object? msg) { }

    static void Enqueue(object? message, eLogType type)
    {
        // Removes the oldest lines until KeptLines remain. The new line is added after that.
        while (_logQueue.Count > KeptLines)
            _logQueue.Dequeue();
        var mark = type switch
        {
            eLogType.log => "Log",
            eLogType.warning => "Warning",
            eLogType.error => "***ERROR***",
            eLogType.exception => "!!!EXCEPTION!!!",
            eLogType.assert => "!!!ASSERT!!!",
            _ => "",
        };
        _logQueue.Enqueue($"{DateTime.Now:G} :: {mark} - {message}");
    }

    static string? Before(string text, string end)
    {
        var at = text.IndexOf(end, StringComparison.Ordinal);
        return at >= 0 ? text[..at] : null;
    }
}
