namespace Builder;

/// <summary>Shares built files between linked git worktrees, through a cache in the repository's .git folder.</summary>
static class SharedBuildCache
{
    static readonly TimeSpan KeptFor = TimeSpan.FromDays(2);

    /// <summary>Copies the files from the cache, or builds and caches them. Outside of a linked worktree, only builds.</summary>
    /// <param name="stamp">hash of everything on which the files depend</param>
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
        // Uses a temporary name, so that no other worktree copies incomplete files.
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

    /// <summary>Returns the cache folder, and creates it if needed. Returns null outside of a linked git worktree.</summary>
    static string? FindCache(string root)
    {
        var link = Path.Combine(root, ".git");
        // In a linked worktree .git is a file, in the main worktree a folder.
        if (!File.Exists(link))
            return null;
        // The file contains "gitdir: REPOSITORY/.git/worktrees/NAME".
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
