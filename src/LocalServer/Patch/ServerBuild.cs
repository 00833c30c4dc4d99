using VYRShareLib;

namespace LocalServer.Patch;

/// <summary>Tells two versions of the servers apart. After an update a game must not join the servers of an old one that is still open.</summary>
public static class ServerBuild
{
    /// <summary>Changes with each build of the servers' code, the shared rules or the content.</summary>
    /// <param name="content">the folder that the patch server hands out: the builder writes only those of its files that have changed</param>
    public static string Of(string content)
    {
        var newest = Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories).Max(File.GetLastWriteTimeUtc);
        return $"{typeof(ServerBuild).Module.ModuleVersionId:N}-{typeof(Packet).Module.ModuleVersionId:N}-{newest.Ticks:x}";
    }
}
