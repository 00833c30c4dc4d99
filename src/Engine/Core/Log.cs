namespace Engine;

/// <summary>The engine's log. <see cref="Written"/> passes each line to the code that shows or stores it.</summary>
public static class Log
{
    static readonly HashSet<string> LoggedOnce = [];

    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Written?.Invoke(LogLevel.Info, text);
    public static void Warning(string text) => Written?.Invoke(LogLevel.Warning, text);
    public static void Error(string text) => Written?.Invoke(LogLevel.Error, text);

    /// <summary>Logs the same error only once, for code that would otherwise repeat it in every frame.</summary>
    public static void ErrorOnce(string text)
    {
        lock (LoggedOnce)
        {
            if (!LoggedOnce.Add(text))
                return;
        }
        Error(text);
    }

    internal static void ForgetErrorsOnce()
    {
        lock (LoggedOnce) LoggedOnce.Clear();
    }

    public static void Exception(Exception error, EngineObject? where) =>
        Error(where is null ? error.ToString() : $"{where}: {error}");
}
