using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>Creates a record for each engine log entry that <see cref="Debug"/> has not written.</summary>
public static class MLogCallbackManager
{
    const string StackStart = "\n   at ";

    static int _mainThread;

    public static void DowlitLogCallbackHandler(string text, string stackTrace, MEngineLogData.LogType type)
    {
        var parsed = new MEngineLogData(text, stackTrace, type);
        var level = type switch { MEngineLogData.LogType.Log => MLogLevel.INFO, MEngineLogData.LogType.Warning => MLogLevel.WARNING, _ => MLogLevel.ERROR };
        // Entries without an exception or file position are recorded as plain text.
        if (text.Length > 0)
            Debug.Write(level, LogCategory.Default, string.IsNullOrEmpty(parsed.message) ? text : parsed);
    }

    internal static void Listen(bool listens)
    {
        _mainThread = Environment.CurrentManagedThreadId;
        Log.Written -= OnLogWritten;
        if (listens)
            Log.Written += OnLogWritten;
    }

    static void OnLogWritten(LogLevel level, string text)
    {
        if (Debug.SkipsRecords)
            return;
        if (Environment.CurrentManagedThreadId != _mainThread)
        {
            MainThread.Post(() => OnLogWritten(level, text));
            return;
        }
        // Records an error with a stack trace as an exception.
        var lineBreak = text.IndexOf(StackStart, StringComparison.Ordinal);
        if (level == LogLevel.Error && lineBreak >= 0)
        {
            DowlitLogCallbackHandler(text[..lineBreak].TrimEnd(), text[(lineBreak + 1)..], MEngineLogData.LogType.Exception);
            return;
        }
        var type = level switch
        {
            LogLevel.Info => MEngineLogData.LogType.Log,
            LogLevel.Warning => MEngineLogData.LogType.Warning,
            _ => MEngineLogData.LogType.Error,
        };
        DowlitLogCallbackHandler(text, "", type);
    }
}
