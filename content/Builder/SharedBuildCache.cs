namespace Builder;

/// <summary>What one work tree of a repository has made, the others copy: a folder for each stamp, among the repository's own files.</summary>
static class SharedBuildCache
{
    static readonly TimeSpan KeptFor = TimeSpan.FromDays(2);

    /// <param name="make">makes the files of the stamp, and names them</param>
    public static void Make(string root, string stamp, Func<IEnumerable<string>> make)
    {
        if (Find(root) is not { } shelf)
        {
            make();
            return;
        }
        var place = Path.Combine(shelf, stamp);
        if (Directory.Exists(place))
        {
            Copy(Directory.GetFiles(place, "*", SearchOption.AllDirectories), place, root);
            return;
        }
        var growing = Directory.CreateDirectory($"{place}.{Guid.NewGuid():N}").FullName;
        Copy(make(), root, growing);
        try { Directory.Move(growing, place); }
        catch (IOException) { Directory.Delete(growing, recursive: true); } // Another tree was quicker.
    }

    public static void Tidy(string root)
    {
        foreach (var place in Find(root) is { } shelf ? Directory.GetDirectories(shelf) : [])
        {
            try
            {
                if (Directory.GetLastWriteTimeUtc(place) < DateTime.UtcNow - KeptFor)
                    Directory.Delete(place, recursive: true);
            }
            catch (IOException) { } // Another tree tidies too.
        }
    }

    /// <summary>Only a further work tree has a shelf: its ".git" is a file that names a folder two below the repository's own.</summary>
    static string? Find(string root)
    {
        var link = Path.Combine(root, ".git");
        return File.Exists(link) ? Directory.CreateDirectory(Path.Combine(root, File.ReadAllText(link)["gitdir:".Length..].Trim(), "..", "..", "content-shelf")).FullName : null;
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
