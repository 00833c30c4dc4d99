namespace VYRShareLib;

/// <summary>
/// The log of the shared library, which cannot use the engine's log. Messages go to standard output, one per line, unless
/// <see cref="Written"/> has a listener: the game forwards them to its own log. Any thread may write.
/// </summary>
public static class VYRLog
{
    /// <summary>Prefixes of the messages that <see cref="Debug"/> writes. If empty, it writes all.</summary>
    public static readonly List<string> filters = [];

    /// <summary>Raised for each message. Listeners replace the console.</summary>
    public static event Action<Kind, string>? Written;

    public enum Kind { Trace, Info, Warning, Error }

    public static void Debug(string message)
    {
        if (filters.Count > 0 && !filters.Exists(prefix => message.StartsWith(prefix, StringComparison.Ordinal)))
            return;
        Write(Kind.Trace, message);
    }

    public static void Info(string message) => Write(Kind.Info, message);

    public static void Warn(string message) => Write(Kind.Warning, message);

    public static void Error(string message) => Write(Kind.Error, message);

    /// <summary>Writes a trace of the path search.</summary>
    public static void Path(string message) => Write(Kind.Trace, message);

    public static void PathError(string message) => Write(Kind.Error, message);

    static void Write(Kind kind, string message)
    {
        if (Written is { } written)
            written(kind, message);
        else
            Console.Out.WriteLine(message);
    }
}
