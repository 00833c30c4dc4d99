/*
 * Passes log calls to the engine's log and to the toolkit's active loggers. The Log, LogWarning,
 * LogError and LogException overloads end in Write, which builds one record for the loggers that
 * loadSetting has opened. The public methods are conditional on ENGINE_LOG, so callers compiled
 * without that symbol drop the call and do not evaluate its arguments. A flag per thread, set
 * while Write or WriteWithoutRecord runs, marks engine lines that need no record.
 */
using System.Diagnostics;
using System.Numerics;
using Dowlit;
using Engine;

namespace VYRClient;

// Calls without a LogCategory also write to the engine's log.
public static partial class Debug
{
    /// <summary>Whether the toolkit's own log leaves out what this thread writes to the engine's log.</summary>
    [ThreadStatic] static bool _skipsRecords;

    /// <summary>
    /// Has a meaning only on the writing thread and during the write; other threads see their own
    /// value, false by default.
    /// </summary>
    internal static bool SkipsRecords => _skipsRecords;

    [Conditional(conditional)]
    [PublicAPI] public static void Log(object? message, EngineObject? context = null) => Write(MLogLevel.INFO, category: null, message, context);

    [Conditional(conditional)]
    [PublicAPI] public static void LogWarning(object? message, EngineObject? context = null) => Write(MLogLevel.WARNING, category: null, message, context);

    [Conditional(conditional)]
    [PublicAPI] public static void LogError(object? message, EngineObject? context = null) => Write(MLogLevel.ERROR, category: null, message, context);

    /// <summary>
    /// The empty message is only a filler: Write prefers the exception for the engine's line, and
    /// also puts it into the record.
    /// </summary>
    [Conditional(conditional)]
    [PublicAPI] public static void LogException(Exception exception, EngineObject? context = null) => Write(MLogLevel.ERROR, category: null, "", context, exception);

    [Conditional(conditional)]
    public static void Log(LogCategory category, object? message, object? context = null) => Write(MLogLevel.INFO, category, message, context);

    [Conditional(conditional)]
    public static void LogWarning(LogCategory category, object? message, object? context = null) => Write(MLogLevel.WARNING, category, message, context);

    [Conditional(conditional)]
    public static void LogError(LogCategory category, object? message, object? context = null) => Write(MLogLevel.ERROR, category, message, context);

    [Conditional(conditional)]
    [PublicAPI] public static void LogException(LogCategory category, Exception exception, object? context = null) => Write(MLogLevel.ERROR, category, "", context, exception);

    /// <summary>Throws if the format is invalid or needs more arguments. Logs nothing.</summary>
    [Conditional(conditional)]
    [PublicAPI] public static void LogFormat(string format, params object?[] args) => _ = string.Format(format, args);

    /// <summary>
    /// LogFormat is conditional too, so the format is checked only if this assembly is compiled
    /// with the symbol as well.
    /// </summary>
    [Conditional(conditional)]
    [PublicAPI] public static void LogWarningFormat(string format, params object?[] args) => LogFormat(format, args);

    [Conditional(conditional)]
    [PublicAPI] public static void LogErrorFormat(string format, params object?[] args) => LogFormat(format, args);

    [Conditional(conditional)]
    [PublicAPI]
    public static void Assert(bool condition)
    {
        if (!condition)
            throw new Exception();
    }

    [Conditional(conditional)]
    [PublicAPI] public static void Assert(bool condition, object? message) { }

    /// <summary>Draws a line in front of all objects while <see cref="DebugShapes.IsOn"/> is true. <paramref name="depthTest"/> has no effect.</summary>
    [Conditional(conditional)]
    [PublicAPI]
    public static void DrawLine(Vector3 start, Vector3 end, Color? color = null, float duration = 0, bool depthTest = true) =>
        MDebugLines.Add(start, end, color ?? Color.White, duration);

    /// <summary>
    /// The length of dir counts, not just its direction: from (1, 0, 0), a dir of (0, 0, 5) ends at
    /// (1, 0, 5).
    /// </summary>
    [Conditional(conditional)]
    [PublicAPI]
    public static void DrawRay(Vector3 start, Vector3 dir, Color? color = null, float duration = 0, bool depthTest = true) =>
        DrawLine(start, start + dir, color, duration, depthTest);

    /// <summary>Writes to the engine's log, but not to the toolkit's own log.</summary>
    internal static void WriteWithoutRecord(string text)
    {
        var before = _skipsRecords;
        _skipsRecords = true;
        Engine.Log.Info(text);
        // Restores the earlier value, not false, so that a call made inside Write leaves the flag
        // set for the rest of Write.
        _skipsRecords = before;
    }

    internal static void Write(MLogLevel level, LogCategory? category, object? message, object? context = null, Exception? exception = null)
    {
        // Prevents a second record for the line in the engine's log.
        var before = _skipsRecords;
        _skipsRecords = true;
        try
        {
            if (category is null)
                MLogConsoleWriter.WriteToEngine(level, $"{exception ?? message ?? "null"}");
            // Stands after the engine's line, so that messages without a category still appear
            // there while the toolkit is off or its settings are unreadable.
            if (state is State.NONE or State.LOAD_ERROR)
                return;
            var record = new MLogData(message, level, category ?? LogCategory.Default, context) { exception = exception };
            foreach (var logger in activeLoggerList)
                logger.WriteLog(record);
        }
        finally
        {
            // Runs after the early return and after a logger's exception too, else this thread
            // would go on skipping records.
            _skipsRecords = before;
        }
    }
}
