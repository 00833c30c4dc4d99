using VYRShareLib;

namespace LocalServer.Patch;

/// <summary>Tells two versions of the servers apart. After an update a game must not join the servers of an old one that is still open.</summary>
public static class ServerBuild
{
    /// <summary>Changes with each build of the servers' code, the shared rules or the content.</summary>
    /// <param name="content">the folder that the patch server hands out</param>
    public static string Of(string content) =>
        $"{typeof(ServerBuild).Module.ModuleVersionId:N}-{typeof(Packet).Module.ModuleVersionId:N}-{File.GetLastWriteTimeUtc(Path.Combine(content, PatchServer.VersionFile)).Ticks:x}";
}
