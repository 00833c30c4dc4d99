namespace Engine;

/// <summary>Downloaded bundles on disk: a folder for each bundle, named by the last part of its name, and in it one file for each hash.</summary>
public static class BundleCache
{
    public static string Folder => Path.Combine(StoredData.Folder, "bundles");

    public static long FreeSpace
    {
        get
        {
            Directory.CreateDirectory(Folder);
            return new DriveInfo(Path.GetFullPath(Folder)).AvailableFreeSpace;
        }
    }

    public static string FolderOf(string bundle) => Path.Combine(Folder, bundle[(bundle.LastIndexOf('/') + 1)..]);
    public static string PathOf(string bundle, string hash) => Path.Combine(FolderOf(bundle), hash);
    public static bool IsCached(string bundle, string hash) => File.Exists(PathOf(bundle, hash));

    /// <summary>Deletes the bundle's other versions. A file in use stays, which the log says.</summary>
    public static void DropOtherVersions(string bundle, string hash)
    {
        if (!Directory.Exists(FolderOf(bundle))) return;
        foreach (var file in Directory.GetFiles(FolderOf(bundle)))
        {
            if (Path.GetFileName(file) != hash) Delete(() => File.Delete(file), file);
        }
    }

    /// <summary>Deletes all versions of a bundle.</summary>
    public static void Drop(string bundle)
    {
        var folder = FolderOf(bundle);
        if (Directory.Exists(folder)) Delete(() => Directory.Delete(folder, true), folder);
    }

    static void Delete(Action delete, string what)
    {
        try { delete(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{what} cannot be deleted: {error.Message}"); }
    }
}
