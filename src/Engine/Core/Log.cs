namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The engine's log. Everyone who shows or keeps lines listens to <see cref="Written"/>.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Written?.Invoke(LogLevel.Info, text);
    public static void Warning(string text) => Written?.Invoke(LogLevel.Warning, text);
    public static void Error(string text) => Written?.Invoke(LogLevel.Error, text);

    public static void Exception(Exception error, EngineObject? where) =>
        Error(where is null ? error.ToString() : $"{where}: {error}");
}
