namespace Engine;

/// <summary>Where the game keeps its files on this machine: settings, downloads, logs, pictures.</summary>
public static class StoredData
{
    const string Unfinished = ".new";

    static readonly TimeSpan LongestWrite = TimeSpan.FromHours(1);

    static string? _folder;

    public static string Folder
    {
        get => _folder ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "VYRClient");
        set => _folder = value;
    }

    /// <summary>Writes beside the old file, then replaces it: a crash or a full disk leaves the old one whole.</summary>
    public static void WriteWhole(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Two games that are closed together write the same files at once.
        var next = $"{path}.{Environment.ProcessId}{Unfinished}";
        try
        {
            using (var stream = File.Create(next))
            {
                stream.Write(bytes);
                stream.Flush(true);
            }
            File.Move(next, path, true);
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
