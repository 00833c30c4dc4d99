namespace Engine;

/// <summary>Downloaded bundles on disk. The path of each is "last part of its name/hash of its version/whole name".</summary>
public class BundleCache(string folder)
{
    /// <summary>The cache that downloads go to.</summary>
    public static BundleCache Current => new(Path.Combine(UserFiles.Folder, "bundles"));

    public string Folder { get; } = folder;
    public bool IsReady => true;

    /// <summary>Free disk space in bytes.</summary>
    public virtual long FreeSpace
    {
        get
        {
            Directory.CreateDirectory(Folder);
            return new DriveInfo(Path.GetFullPath(Folder)).AvailableFreeSpace;
        }
    }

    /// <summary>Whether a bundle's name is a valid path that stays inside the cache's folder. Names come from a downloaded manifest.</summary>
    public static bool IsSafeName(string bundle) => bundle.Split('/').All(IsSafePart);

    public static bool IsSafePart(string part) => part is not ("" or "." or "..") && !part.Any(c => c is '/' or '\\' or ':' || char.IsControl(c));

    public string FolderOf(string bundle) => Path.Combine(Folder, LastPart(bundle));
    public string PathOf(string bundle, string hash) => Path.Combine(FolderOf(bundle), hash, bundle.Replace("/", "%2F", StringComparison.Ordinal));
    public bool IsCached(string bundle, string hash) => File.Exists(PathOf(bundle, hash));

    /// <summary>Deletes the bundle's other versions, but no other bundle that shares its folder. Versions in use stay, which is logged.</summary>
    public void DropOtherVersions(string bundle, string hash)
    {
        if (!Directory.Exists(FolderOf(bundle)))
            return;
        foreach (var version in Directory.GetDirectories(FolderOf(bundle)))
        {
            var other = Path.GetFileName(version);
            if (other != hash && IsCached(bundle, other))
                Delete(version);
        }
    }

    /// <summary>Deletes a folder with all that it holds. False if it is in use, which is logged.</summary>
    public static bool Delete(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
            return true;
        }
        catch (DirectoryNotFoundException) { return true; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{folder} cannot be deleted: {error.Message}");
            return false;
        }
    }

    static string LastPart(string bundle) => bundle[(bundle.LastIndexOf('/') + 1)..];
}
