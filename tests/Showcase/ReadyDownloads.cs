using Engine;
using VYRClient;

namespace Showcase;

/// <summary>Spares a script the download that it does not look at: what the patch server would send is there already.</summary>
static class ReadyDownloads
{
    public static void Provide()
    {
        var patch = Path.Combine(ProgramFolder.Data, "patch");
        foreach (var file in Directory.GetFiles(patch, PatchList.FILENAME, SearchOption.AllDirectories))
        {
            var list = new PatchList();
            list.Load(File.ReadAllText(file));
            foreach (var bundle in list.AllBundleInfos.Values)
                Link(BundleCache.Current.PathOf(bundle.name, bundle.hash), Path.Combine(Path.GetDirectoryName(file)!, bundle.name + ".bundle"));
        }
        foreach (var file in Directory.GetFiles(Path.Combine(patch, "external")))
            Link(GameManager.externalDataPath + Path.GetFileName(file), file);
    }

    /// <summary>Nobody writes through the link: the game replaces and deletes whole files.</summary>
    static void Link(string path, string target)
    {
        if (File.Exists(path))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.CreateSymbolicLink(path, target);
    }
}
