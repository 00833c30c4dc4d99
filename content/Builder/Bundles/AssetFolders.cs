namespace Builder.Bundles;

/// <summary>Lists the files that go into bundles, and assigns each of them to a bundle.</summary>
sealed class AssetFolders(string root)
{
    /// <summary>Folders of generated pictures, and the first part of their asset paths.</summary>
    static readonly (string Folder, string Path)[] Placed =
    [
        ("artifacts/content/pictures/atlas", "atlas"),
        ("artifacts/content/pictures/icons", ""),
        ("artifacts/content/pictures/views", ""),
        ("artifacts/content/pictures/figures", ""),
        ("artifacts/content/pictures/lands", ""),
        ("artifacts/content/pictures/foes", ""),
    ];

    /// <summary>Folders that <see cref="FilesBelow"/> skips. <see cref="Files"/> adds some of them under other asset paths.</summary>
    static readonly string[] LeftOut =
    [
        "content/Builder", "content/GraphBuilder", "content/tables", "content/resources", "content/texts", "content/sprites", "content/ui/fragments", "content/movies",
        "content/scenes", "content/sounds", "artifacts/content/recordings", "artifacts/content/pictures",
    ];

    /// <summary>Returns all files to pack. Handmade files replace generated ones of the same asset path and kind.</summary>
    public IEnumerable<AssetFile> Files()
    {
        // Recordings count as handmade, because the builder only copies and compresses them.
        AssetFile[] handmade = [.. FilesBelow("content"), .. Scenes(), .. FilesIn("artifacts/content/recordings", "sounds")];
        var generated = Placed.SelectMany(placed => FilesIn(placed.Folder, placed.Path)).Concat(FilesBelow("artifacts/content"));
        var taken = handmade.Select(KeyOf).ToHashSet(StringComparer.OrdinalIgnoreCase);
        return handmade.Concat(generated.Where(file => !taken.Contains(KeyOf(file))));
    }

    /// <summary>Returns the key by which handmade files replace generated ones.</summary>
    static string KeyOf(AssetFile file)
    {
        var kind = HandmadeFile.KindOf(file.Source);
        return file.AssetPath + (kind == ".wav" ? ".ogg" : kind);
    }

    /// <summary>Returns the files in all subfolders of <paramref name="parent"/> that <see cref="LeftOut"/> does not name.</summary>
    IEnumerable<AssetFile> FilesBelow(string parent) =>
        from folder in Directory.GetDirectories(Path.Combine(root, parent))
        let name = $"{parent}/{Path.GetFileName(folder)}"
        where !LeftOut.Contains(name)
        from file in FilesIn(name, Path.GetFileName(folder))
        where !LeftOut.Contains($"{parent}/{file.Bundle}")
        select file;

    IEnumerable<AssetFile> Scenes() => FilesIn("content/scenes", "map")
        .Select(file => file.Bundle == "map" ? file with { Bundle = $"map/{Path.GetFileNameWithoutExtension(file.Source).ToLowerInvariant()}" } : file);

    /// <param name="bundleRoot">First part of the bundle names. With "sounds", the subfolder "music" becomes the bundle "sounds/music".</param>
    IEnumerable<AssetFile> FilesIn(string folder, string bundleRoot)
    {
        var full = Path.Combine(root, folder);
        if (!Directory.Exists(full))
            yield break;
        foreach (var file in Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories))
        {
            // Skips the builder's stamp files, READMEs, and hidden files of editors.
            if ((Path.GetFileName(file) is "stamp" or ['.', ..]) || (Path.GetExtension(file) is ".md" or ".stamp"))
                continue;
            var inner = Path.GetRelativePath(full, Path.GetDirectoryName(file)!).Replace('\\', '/');
            var bundle = string.Join('/', new[] { bundleRoot, inner == "." ? "" : inner }.Where(part => part.Length > 0)).ToLowerInvariant();
            if (bundle.Length > 0)
                yield return new AssetFile(bundle, file);
        }
    }
}
