using System.Runtime.InteropServices;
using Engine;
using VYRClient;

namespace Game;

/// <summary>Links the patch server's files into the client's folders, so that the client does not download them.</summary>
public static class ReadyDownloads
{
    /// <param name="link">Creates a link at the first path to the file at the second.</param>
    public static void Provide(Action<string, string> link)
    {
        var patch = Path.Combine(ProgramFolder.Data, "patch");
        foreach (var file in Directory.GetFiles(patch, PatchList.FILENAME, SearchOption.AllDirectories))
        {
            var list = new PatchList();
            list.Load(File.ReadAllText(file));
            foreach (var bundle in list.AllBundleInfos.Values)
                LinkMissing(BundleCache.Current.PathOf(bundle.name, bundle.hash), Path.Combine(Path.GetDirectoryName(file)!, bundle.name + ".bundle"));
        }
        foreach (var file in Directory.GetFiles(Path.Combine(patch, "external")))
            LinkMissing(GameManager.externalDataPath + Path.GetFileName(file), file);

        // Links are safe because the game and the content builder replace or delete whole files, and never write into one.
        void LinkMissing(string path, string target)
        {
            if (File.Exists(path))
                return;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            link(path, target);
        }
    }

    /// <summary>
    /// Gives a file a second name. It stays valid when the program's folder is moved, and keeps the content when the builder replaces the file.
    /// Does nothing where the system refuses the link, such as on another disk: then the client downloads the file.
    /// </summary>
    public static void HardLink(string path, string target)
    {
        if (OperatingSystem.IsWindows())
            CreateHardLink(path, target, 0);
        else
            link(target, path);
    }

    [DllImport("kernel32", EntryPoint = "CreateHardLinkW", CharSet = CharSet.Unicode)]
    static extern bool CreateHardLink(string path, string target, nint security);

    [DllImport("libc")]
    static extern int link(string target, string path);
}
