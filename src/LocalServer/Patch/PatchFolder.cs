namespace LocalServer.Patch;

/// <summary>Maps request paths to files. Platforms without a bundle folder of their own use the folder "Any".</summary>
sealed class PatchFolder(string root)
{
    const string AnyPlatform = "Any", Bundles = "bundles", Extension = ".bundle";

    /// <param name="path">the URL's decoded path</param>
    /// <returns>null if the file does not exist or the path leads out of the folder</returns>
    public string? Find(string path)
    {
        var parts = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0 || parts.Any(part => part is "." or ".." || part.AsSpan().ContainsAny('\\', ':', '\0')))
            return null;
        // In bundles/REVISION/PLATFORM/NAME, replaces a platform that has no folder with AnyPlatform.
        if (parts is [Bundles, var revision, var platform, ..] && !Directory.Exists(Path.Combine(root, Bundles, revision, platform)))
        {
            // Also replaces the file name if it is the platform's name, as it is for the manifest's bundle.
            if (parts.Length == 4 && parts[3] == platform)
                parts[3] = AnyPlatform;
            parts[2] = AnyPlatform;
        }
        var file = Path.Combine([root, .. parts]);
        if (File.Exists(file))
            return file;
        var bundle = file + Extension;
        return File.Exists(bundle) ? bundle : null;
    }
}
