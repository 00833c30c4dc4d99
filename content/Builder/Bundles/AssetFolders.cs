namespace Builder.Bundles;

/// <summary>
/// Says under which path the game finds a file of the content: the folders below lie at the paths beside them, every
/// other folder at its own name. A scene lies in "map/" and its name.
/// </summary>
sealed class AssetFolders(string root)
{
    static readonly (string Folder, string Path)[] Placed =
    [
        ("artifacts/content/pictures/atlas", "atlas"),
        ("artifacts/content/pictures/icons", ""),
        ("artifacts/content/pictures/views", ""),
        ("artifacts/content/pictures/figures", ""),
        ("artifacts/content/pictures/lands", ""),
        ("artifacts/content/pictures/foes", ""),
    ];

    /// <summary>Sources that other steps turn into something, or that are no part of a bundle.</summary>
    static readonly string[] LeftOut = ["content/Builder", "content/GraphBuilder", "content/tables", "content/resources", "content/texts", "content/sprites", "content/ui/fragments", "content/movies", "content/scenes", "artifacts/content/pictures"];

    public IEnumerable<AssetFile> Files()
    {
        foreach (var (folder, path) in Placed)
        {
            foreach (var file in FilesIn(folder, path))
                yield return file;
        }
        foreach (var parent in new[] { "content", "artifacts/content" })
        {
            foreach (string folder in Directory.GetDirectories(Path.Combine(root, parent)))
            {
                string name = $"{parent}/{Path.GetFileName(folder)}";
                if (LeftOut.Contains(name) || Placed.Any(placed => placed.Folder == name))
                    continue;
                foreach (var file in FilesIn(name, Path.GetFileName(folder)).Where(file => !LeftOut.Contains($"{parent}/{file.Bundle}")))
                    yield return file;
            }
        }
        foreach (var file in FilesIn("content/scenes", "map"))
            yield return file.Bundle == "map" ? file with { Bundle = $"map/{Path.GetFileNameWithoutExtension(file.Source).ToLowerInvariant()}" } : file;
    }

    IEnumerable<AssetFile> FilesIn(string folder, string path)
    {
        string full = Path.Combine(root, folder);
        if (!Directory.Exists(full))
            yield break;
        foreach (string file in Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories))
        {
            // Stamps and notes are for the builder and its readers.
            if (Path.GetFileName(file) == "stamp" || Path.GetExtension(file) is ".md" or ".stamp")
                continue;
            string inner = Path.GetRelativePath(full, Path.GetDirectoryName(file)!).Replace('\\', '/');
            string bundle = string.Join('/', new[] { path, inner == "." ? "" : inner }.Where(part => part.Length > 0)).ToLowerInvariant();
            if (bundle.Length > 0)
                yield return new AssetFile(bundle, file);
        }
    }
}
