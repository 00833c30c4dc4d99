using Engine;

namespace Game;

/// <summary>Writes the log of the last run to a file beside the settings, for players who start the game without a terminal.</summary>
public sealed class RunLog : IDisposable
{
    const int MostGames = 9;

    /// <summary>Length in bytes at which the log ends. Without it, an error in each frame or a server's messages could fill the disk.</summary>
    const int MaxLength = 20_000_000;

    /// <summary>
    /// Other programs may read the log while the game runs, but a second game must not write it. On Unix, FileShare.Read would
    /// not prevent that, and FileShare.None only stops programs that also lock the file.
    /// </summary>
    static readonly FileShare Sharing = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None;

    readonly StreamWriter? _file;

    public RunLog()
    {
        try
        {
            Directory.CreateDirectory(UserFiles.Folder);
            _file = Open();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The log file cannot be written: {error.Message}");
        }
        Log.Written += Write;
    }

    /// <summary>Null if no log can be written.</summary>
    public static string? FilePath { get; private set; }

    public void Dispose()
    {
        Log.Written -= Write;
        _file?.Dispose();
    }

    /// <summary>Opens the first log file that no other open game uses.</summary>
    static StreamWriter Open()
    {
        for (var game = 1; ; game++)
        {
            var name = game == 1 ? "last-run.log" : $"last-run-{game}.log";
            var path = Path.Combine(UserFiles.Folder, name);
            try
            {
                var file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, Sharing)) { AutoFlush = true };
                FilePath = path;
                return file;
            }
            catch (IOException) when (game < MostGames) { }
        }
    }

    void Write(LogLevel level, string text)
    {
        if (_file is null)
            return;
        try
        {
            lock (_file)
            {
                if (_file.BaseStream.Length < MaxLength)
                    _file.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level}: {text}");
            }
        }
        catch (IOException) { } // The disk is full: the game matters more than its log.
    }
}
