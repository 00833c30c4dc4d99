namespace Engine;

/// <summary>The game's files on this machine: settings, downloads, logs, screenshots.</summary>
public static class UserFiles
{
    const string Unfinished = ".new";

    static readonly TimeSpan LongestWrite = TimeSpan.FromHours(1);

    public static string Folder
    {
        get => field ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "VYRClient");
        set;
    }

    /// <summary>Writes a new file, then replaces the old one with it: a crash or a full disk leaves the old one intact.</summary>
    /// <param name="isPrivate">whether other users of this machine must not read it; on Windows the folder already keeps them out</param>
    public static void WriteAtomically(string path, ReadOnlySpan<byte> bytes, bool isPrivate = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Contains the process id, because two games that close at the same moment write the same files.
        var next = $"{path}.{Environment.ProcessId}{Unfinished}";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var stream = File.Open(next, options))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            File.Move(next, path, overwrite: true);
        }
        catch
        {
            File.Delete(next);
            throw;
        }
    }

    /// <summary>Whether another game may be writing this file now. Files that a killed game left behind are older.</summary>
    public static bool MayBeInWork(string path) => path.EndsWith(Unfinished, StringComparison.Ordinal) && DateTime.UtcNow - File.GetLastWriteTimeUtc(path) < LongestWrite;
}
