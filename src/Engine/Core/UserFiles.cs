namespace Engine;

/// <summary>Where the game keeps its files on this machine: settings, downloads, logs, pictures.</summary>
public static class UserFiles
{
    const string Unfinished = ".new";

    static readonly TimeSpan LongestWrite = TimeSpan.FromHours(1);

    public static string Folder
    {
        get => field ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "VYRClient");
        set;
    }

    /// <summary>Writes beside the old file, then replaces it: a crash or a full disk leaves the old one whole.</summary>
    /// <param name="isPrivate">no other user of this machine may read it; on Windows none can look into the folder</param>
    public static void WriteAtomically(string path, ReadOnlySpan<byte> bytes, bool isPrivate = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Two games that are closed together write the same files at once.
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

    /// <summary>Another game may be writing this file just now. What a game that was killed has left behind is older.</summary>
    public static bool MayBeInWork(string path) => path.EndsWith(Unfinished, StringComparison.Ordinal) && DateTime.UtcNow - File.GetLastWriteTimeUtc(path) < LongestWrite;
}
