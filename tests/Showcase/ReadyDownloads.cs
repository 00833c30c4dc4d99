using Engine;
using VYRClient;

namespace Showcase;

/// <summary>Spares a script the download: links the patch server's files into the client's folders.</summary>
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

    /// <summary>Links are safe because the game replaces and deletes whole files, and never writes into one.</summary>
    static void Link(string path, string target)
    {
        if (File.Exists(path))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.CreateSymbolicLink(path, target);
    }
}
