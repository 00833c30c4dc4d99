namespace VYRShareLib;

/// <summary>
/// The log of what client and servers share, for code that knows no engine. It writes one line a message on standard output,
/// unless the program listens: the game passes all on to its own log. Any thread may write.
/// </summary>
public static class VYRLog
{
    /// <summary>When not empty, <see cref="Debug"/> writes only the messages that start with one of these.</summary>
    public static readonly List<string> filters = [];

    /// <summary>Takes the messages in place of the console.</summary>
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

    /// <summary>Traces of the path search.</summary>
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
