namespace LocalServer.Patch;

/// <summary>
/// Finds the file that an address stands for. All platforms share the bundles that lie under the name "Any", and files of
/// bundles end in ".bundle", which addresses leave out.
/// </summary>
sealed class PatchFolder(string root)
{
    const string AnyPlatform = "Any", Bundles = "bundles", Extension = ".bundle";

    /// <param name="path">what follows the server's address, decoded</param>
    /// <returns>null when there is no such file, or when the path leaves the folder</returns>
    public string? Find(string path)
    {
        var parts = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0 || parts.Any(part => part is "." or ".." || part.AsSpan().ContainsAny('\\', ':', '\0')))
            return null;
        if (parts is [Bundles, var revision, var platform, ..] && !Directory.Exists(Path.Combine(root, Bundles, revision, platform)))
        {
            // The manifest lies in a bundle named after the platform.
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
