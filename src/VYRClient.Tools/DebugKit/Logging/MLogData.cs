/*
 * Builds a record from a parsed engine entry, whose message and stack it takes over, or from any
 * other object, whose text it stores together with the stack at the time of the call. ToJSONString
 * and ToXMLString export the record, and both format the call stack through Stack. They differ in
 * where they escape it, because the XML form puts tags around each entry.
 */
using System.Diagnostics;
using System.Globalization;
using System.Security;
using System.Web;
using System.Xml;
using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>One log record, with a call stack.</summary>
public class MLogData
{
    /// <summary>
    /// CallerFrames drops the leading frames declared by these types, so the stack starts at the
    /// code that logged. A further type that wraps logging has to be listed here, or it appears as
    /// the caller.
    /// </summary>
    static readonly Type[] LoggingTypes = [typeof(MLogData), typeof(MWatchItem), typeof(VYRClient.Debug), typeof(MLogCallbackManager), typeof(Log)];

    public readonly DateTime date = DateTime.Now;
    public readonly string dateStr, message;
    public readonly MLogLevel level;
    public readonly LogCategory category;
    public Exception? exception;
    public readonly EngineObject? context;
    /// <summary>The object that the log viewer can inspect. Null if only a text was logged.</summary>
    public readonly object? instance;
    public readonly bool isEngineWarn, isEngineError;
    /// <summary>The call stack, innermost call first.</summary>
    public readonly List<MLogStackData> stackDataList;

    public MLogData(object? message, MLogLevel level, LogCategory category, object? context = null)
    {
        // Puts minutes and seconds on the first line and the four-digit fraction of the second on
        // the next.
        dateStr = date.ToString("mm:ss\nffff", CultureInfo.InvariantCulture);
        this.level = level;
        this.category = category;
        if (message is MEngineLogData parsed)
        {
            this.message = parsed.message ?? "";
            stackDataList = parsed.stackDataList;
            isEngineWarn = parsed.type == MEngineLogData.LogType.Warning;
            isEngineError = parsed.type == MEngineLogData.LogType.Error;
            // Returns before the caller's stack is captured, because the parsed entry brings its
            // own. context and instance stay null.
            return;
        }
        this.message = message?.ToString() ?? "null";
        this.context = context is null ? null : message as EngineObject;
        // An explicit context takes precedence over the message. A plain string without a context
        // leaves nothing to inspect.
        instance = context ?? (message is string ? null : message);
        // The spread runs the query at once. A lazy one would capture the stack of whoever read it
        // later.
        stackDataList = [.. CallerFrames().Select(static frame => new MLogStackData(frame))];
    }

    /// <summary>
    /// Falls back to the exception's type and message only when the record's own message is empty.
    /// </summary>
    public string ShownMessage => message.Length == 0 && exception is not null ? $"{exception.GetType().Name}: {exception.Message}" : message;

    string Time => date.ToString("HH:mm:ss.ffff", CultureInfo.InvariantCulture);

    /// <summary>
    /// The entries pass through Stack unescaped, because Json escapes the joined text as a whole,
    /// including the line breaks between entries.
    /// </summary>
    public string ToJSONString(int index) =>
        $$"""{ "index":"{{index}}", "level":"{{level}}", "time":"{{Time}}", "category":"{{category}}", "message":"{{Json(message)}}", "stack":"{{Json(Stack("", "\n", static text => text))}}" }""";

    public string ToXMLString(int index) =>
        $"""<log index="{index}" level="{level}" time="{Time}" category="{category}">{Xml(message)}{Stack("\t<stack>", "</stack>\n", Xml)}</log>""";

    internal static string Json(string text) => HttpUtility.JavaScriptStringEncode(text);

    /// <summary>Skips logging methods by type, because inlining can change their number.</summary>
    internal static IEnumerable<StackFrame> CallerFrames() =>
        new StackTrace(true).GetFrames().SkipWhile(static frame => Array.IndexOf(LoggingTypes, frame.GetMethod()?.DeclaringType) >= 0);

    /// <summary>Escapes a text for XML, and replaces the control characters that XML cannot contain.</summary>
    static string Xml(string text) =>
        SecurityElement.Escape(string.Concat(text.Select(static c => XmlConvert.IsXmlChar(c) || char.IsSurrogate(c) ? c : '\uFFFD')));

    /// <summary>
    /// The dashes show the depth: the innermost call has none, and the third entry starts with
    /// "--".
    /// </summary>
    string Stack(string before, string after, Func<string, string> escape) => string.Concat(stackDataList.Select((entry, depth) =>
        before + escape($"{new string('-', depth)}{entry.filePath} Line:{entry.line} - {entry.fullMethodName}") + after));
}
