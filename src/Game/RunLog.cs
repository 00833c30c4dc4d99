using Engine;

namespace Game;

/// <summary>Keeps the log of the last run beside the settings: who starts the game from an icon sees no terminal.</summary>
sealed class RunLog : IDisposable
{
    readonly StreamWriter? _file;

    public RunLog()
    {
        try
        {
            Directory.CreateDirectory(StoredData.Folder);
            // A second game on this machine writes on in the same file.
            _file = new StreamWriter(new FileStream(FilePath, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"{FilePath} cannot be written: {error.Message}");
        }
        Log.Written += Write;
    }

    public static string FilePath => Path.Combine(StoredData.Folder, "last-run.log");

    public void Dispose()
    {
        Log.Written -= Write;
        _file?.Dispose();
    }

    void Write(LogLevel level, string text)
    {
        if (_file is null) return;
        try
        {
            lock (_file) _file.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level}: {text}");
        }
        catch (IOException) { } // The disk is full: the game matters more than its log.
    }
}
