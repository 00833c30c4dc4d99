/*
 * Runs one model load on a pool thread and drops the result, since only executing that code path
 * matters.
 */
using Engine;

namespace VYRClient;

/// <summary>Loads a model while the logos are shown, so that the JIT compiles the loading code early.</summary>
static class JitWarmup
{
    const string Bundle = "models", Figure = "pc_sword";

    /// <summary>
    /// Returns without waiting for the load, and does nothing if the bundle has no folder in the
    /// cache.
    /// </summary>
    public static void Prepare()
    {
        var folder = BundleCache.Current.FolderOf(Bundle);
        if (Directory.Exists(folder))
            Task.Run(() => ReadFigure(folder));
    }

    static void ReadFigure(string folder)
    {
        try
        {
            // The file bears the bundle's name at any depth below the folder; with no match,
            // nothing is loaded.
            var file = Directory.EnumerateFiles(folder, Bundle, SearchOption.AllDirectories).FirstOrDefault();
            var bundle = file is null ? null : AssetBundle.Open(Bundle, file);
            if (bundle == null)
                return;
            bundle.Load<Model>(Figure);
            bundle.Unload(assetsToo: false);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{folder} cannot be read: {error.Message}"); }
    }
}
