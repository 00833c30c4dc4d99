namespace VYRShareLib;

/// <summary>The console log of what client and servers share. Every message is one line on standard output; any thread may write.</summary>
public static class VYRLog
{
    /// <summary>When not empty, <see cref="Debug"/> writes only the messages that start with one of these.</summary>
    public static readonly List<string> filters = [];

    public static void Debug(string message)
    {
        if (filters.Count > 0 && !filters.Exists(prefix => message.StartsWith(prefix, StringComparison.Ordinal)))
            return;
        Write(message);
    }

    public static void Info(string message) => Write(message);

    public static void Warn(string message) => Write(message);

    public static void Error(string message) => Write(message);

    /// <summary>Traces of the path search.</summary>
    public static void Path(string message) => Write(message);

    public static void PathError(string message) => Write(message);

    static void Write(string message) => Console.Out.WriteLine(message);
}
