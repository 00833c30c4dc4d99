namespace Builder;

/// <summary>Shares built files between the git worktrees of a repository. The cache lies in the repository's .git folder and has a folder for each stamp.</summary>
static class SharedBuildCache
{
    static readonly TimeSpan KeptFor = TimeSpan.FromDays(2);

    /// <summary>Copies the files of a stamp from the cache, or makes them and adds them to it.</summary>
    /// <param name="make">writes the files below <paramref name="root"/> and returns their paths</param>
    public static void Make(string root, string stamp, Func<string[]> make)
    {
        if (FindCache(root) is not { } cache)
        {
            make();
            return;
        }
        var folder = Path.Combine(cache, stamp);
        if (Directory.Exists(folder))
        {
            Copy(Directory.GetFiles(folder, "*", SearchOption.AllDirectories), folder, root);
            return;
        }
        // Filled under another name, so that no other worktree copies an incomplete folder.
        var incomplete = Directory.CreateDirectory($"{folder}.{Guid.NewGuid():N}").FullName;
        Copy(make(), root, incomplete);
        try { Directory.Move(incomplete, folder); }
        catch (IOException) { Directory.Delete(incomplete, recursive: true); } // Another worktree was faster.
    }

    /// <summary>Deletes old folders from the cache.</summary>
    public static void Tidy(string root)
    {
        if (FindCache(root) is not { } cache)
            return;
        foreach (var folder in Directory.GetDirectories(cache))
        {
            try
            {
                if (Directory.GetLastWriteTimeUtc(folder) < DateTime.UtcNow - KeptFor)
                    Directory.Delete(folder, recursive: true);
            }
            catch (IOException) { } // Another worktree deletes it at the same time.
        }
    }

    /// <summary>Returns the folder of the cache, and creates it if needed. Null for the main worktree, whose ".git" is a folder, and outside of git.</summary>
    static string? FindCache(string root)
    {
        var link = Path.Combine(root, ".git");
        if (!File.Exists(link))
            return null;
        // The file contains "gitdir: PATH", and the path is that of the repository's .git with "/worktrees/NAME".
        var worktree = File.ReadAllText(link)["gitdir:".Length..].Trim();
        return Directory.CreateDirectory(Path.Combine(root, worktree, "..", "..", "content-shelf")).FullName;
    }

    static void Copy(IEnumerable<string> files, string from, string to)
    {
        foreach (var file in files)
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }
}
